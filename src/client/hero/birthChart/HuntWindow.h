// What the hunting scene shows: the envoys, the field with what they have brought, and what can be done with it, also
// by itself. The server says what each hunt brings and who comes next.
#pragma once

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LCheckBox.h"
#include "client/hero/birthChart/EnvoyRow.h"
#include "client/hero/birthChart/HuntField.h"
#include "client/hero/birthChart/horoscopeData.h"

#include <set>

class HuntWindow : public LBaseDlg {
  public:
    HuntWindow();
    Node& backButton() { return *back_; }

  private:
    // --- What it consists of
    void addHead();
    void addPurse();
    void addFieldButtons();
    void addComposing();
    void readAnswers();
    Ref<LButton> addButton(const std::string& caption, Vec2 place, std::function<void()> onTap);

    // --- Hunting
    void hunt(int64_t envoy);
    void askEnvoy(int64_t envoy);
    void receiveField(BuffPacket& packet);
    void receiveHunted(BuffPacket& packet);
    void announce(const Hunted& hunted, int64_t newEnvoy); // 0: nobody has come
    void applyEnvoys(int64_t mask);
    void huntByItself();
    void stopHunting();
    void callBishop();

    // --- The field
    void onTap(const Hunted& hunted);
    void pickAll();
    void sellAll();
    void refresh();

    // --- The bag
    void onBag();
    void onChange(const horoscopeData::Change& change);
    void compose();
    void toggleComposing();

    std::vector<Hunted> field_;
    int64_t expected_ = 0; // in the bag, with what is on its way there
    bool isAutomatic_ = false;
    int64_t awaited_ = 0;        // answers to hunts
    int64_t composeBelow_ = 3;   // quality
    std::set<int64_t> composed_; // into others, as soon as the server has done it

    Ref<EnvoyRow> envoys_;
    Ref<HuntField> cells_;
    Ref<LButton> back_, automatic_, pickAll_, sellAll_, bag_;
    Ref<LCheckBox> composes_;
    Weak<Node> announced_; // what the last hunt has brought
};
