// The bag's window, behind rolePackLayer.h and packClickEvent.h: a page for each hero of the team, the pack, and panels
// that take the pack's place.
#pragma once

#include "base/UiFrame/LButton.h"
#include "client/items/backpack/InventoryScreen.h"
#include "client/items/backpack/gameGoodsItem.h"
#include "client/items/backpack/roleItem.h"
#include "client/items/backpack/rolePackLayer.h"

class Bag : public InventoryScreen {
  public:
    static Bag* open(); // none while it is closed

    Bag();

    enum class Side { Pack, Potions, Training };
    void toggle(Side side); // in place of the pack, which a second time brings back
    Side side() const { return side_; }

    void heroLeft(int64_t heroId) override;

    // --- The novice guide hears of what is done
    void guideOpened(rolePackLayer::AskedBy by);
    void guideDressed(rolePackLayer::AskedBy by, bool passed);
    void guideShifted();
    static void guideAway();                           // from the bag by one of its own buttons
    static bool endGuide(int64_t guide, int64_t step); // it stood there: all is shown

  protected:
    void draw() override;
    Node* targetAt(Vec2 screenPoint) override;
    bool hasSecondTap(Node& target) override;
    void tapped(Node& target) override;
    void doubleTapped(gameItem& item) override;
    bool dropped(gameItem& item, Vec2 screenPoint) override;
    void setTurning(bool turns) override;

  private:
    void addTabs();
    void addHeroes();
    void addPackButtons();
    void readAnswers();
    void showHero(int page);
    void showHeroButtons(); // those that this hero has
    void showChosen();      // which panel is open, on its button

    // Bag_guide.cpp
    void guideToButtons();
    void guideToGift();
    bool guideToItem(bool (*isIt)(const packData::SlotEntry&), int64_t step); // whether there is one

    // Bag_touch.cpp
    void offerFor(gameItem& emptySlot);
    bool dropOnHero(gameItem& item, gameItem* slot);
    bool dropInPack(gameItem& item, gameItem& target);

    roleItem& heroPage() const { return *heroPages_.at(static_cast<size_t>(heroes_->list().getPageIndex() - 1)); }

    Ref<Node> left_;
    Ref<DottedList> heroes_;
    std::vector<Ref<roleItem>> heroPages_;
    std::vector<int64_t> heroIds_; // of the pages
    Ref<Node> heroButtons_, packButtons_;
    Ref<UiButton> close_;
    Ref<LButton> training_, potion_, flower_, shop_;
    Side side_ = Side::Pack;
    Ref<gameGoodsItem::PotionPanel> potions_;
};
