// The head-up display in the upper left corner of the city and of the other scenes with a map: the hero with level and
// experience, what he owns, his combat power and the buffs that run.
#pragma once

#include "base/UiFrame/LButton.h"
#include "engine/label.h"

#include <cstdint>

class PlayerInfoView : public Node {
  public:
    static Ref<PlayerInfoView> create(Node& parent, int64_t headIco);

    // These speak to the display that came on the screen last; without one they do nothing.
    static void updateShow(); // everything but the combat power, from the player model
    static void updateFightingNum(int64_t combatPower);
    static void addNewhandBoult(int64_t guideKey); // the guide's arrow on the head leads into the bag

    explicit PlayerInfoView(int64_t headIco);

  protected:
    void entered() override;

  private:
    void draw(int64_t headIco);
    void addHead(int64_t headIco);
    void addCurrencies();
    void addStaminaButton();
    void addVip();
    void listen();
    void showLevel(int64_t level);
    void showStamina(int64_t stamina);
    void showExperience(int64_t experience);
    void showVip(int64_t level);
    void showBuffs();
    void showPower(int64_t combatPower);
    Ref<Node> powerFace(int64_t combatPower, bool unlocked);
    void openBag();
    Vec2 headMiddle() const { return {78, height() - 68}; }

    Ref<LButton> buyTiLi_;
    Ref<engine::BitmapLabel> level_, longBi_, jinBi_;
    Ref<engine::Label> tiLi_;
    Ref<Node> experience_, vip_, buffs_, power_;
    Weak<Node> headBoult_; // the guide's arrow on the head
};
