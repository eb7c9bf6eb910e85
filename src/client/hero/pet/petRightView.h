// The right column of the pet window: what the selected pet was cultivated to, its talents, and the skills of its
// kind. Also the popups that tell more of them.
#pragma once

#include "base/UiFrame/LButton.h"
#include "base/kit/valueBar.h"
#include "client/hero/pet/petData.h"

class petWindow;

// Strength, skill and intelligence, each as a bar.
class PeiYangBars : public Node {
  public:
    static constexpr float FIRST_Y = 86, STEP = 31; // from the highest bar down
    PeiYangBars();
    void show(const petData::PetRecord& pet);

  private:
    std::vector<Ref<ValueBar>> bars_;
};

class petRightView : public Node {
  public:
    explicit petRightView(petWindow& window);

    void show();
    void talentUpEffect(int64_t slot);

    // --- Popups (petRightView_popups.cpp), one of each at a time
    static void openPeiYang(petWindow& window);       // cultivation
    static void createPeiYangZengZhi(bool withGains); // where it is open
    static void openPeiYangXiangXi(const petData::PetDetailRecord& pet);
    static void closeXiangXi();
    static void showSkillTip(Node& tapped, int64_t skillId);

  private:
    void addHeading(float y, const char* title);
    void addTalentButtons();
    void creatTalentList();
    Ref<Node> createTalent(int64_t slot);
    void showTalentTip(int64_t slot, Node& tapped);
    void createRightDown(); // the skills

    petWindow& window_;
    Ref<PeiYangBars> bars_;
    Ref<Node> talents_, skills_;
};
