// The left side of a forge tab: a page for each hero of the team with the six pieces that he may wear. One of them is
// chosen, the first at first; a tap chooses another. The pages follow what the heroes wear by themselves.
//
//     auto pages = HeroPages::create({.onChosen = [panel](int64_t itemId) { panel->show(itemId); }});
//     parent.put(pages, {0, 0});
//     pages->open();
#pragma once

#include "base/kit/dottedList.h"
#include "client/items/model/packData.h"

class HeroPages : public Node {
  public:
    struct Look {
        std::function<void(int64_t itemId)> onChosen; // also when it has changed; 0: the hero wears nothing
        bool marksUpgrades = false;                   // pieces that an owned scroll makes better
    };
    static Ref<HeroPages> create(const Look& look); // a side of the tab

    void open();                 // at the hero whom the bag shows; tells what is chosen
    void choose(int64_t itemId); // nothing unless the hero who is shown wears it
    int64_t chosen() const;      // 0 for none

  protected:
    void cleaned() override { onChosen_ = nullptr; }

  private:
    void showHero(int page);
    void redraw();
    void addPiece(Node& page, int64_t slot, const packData::SlotEntry& piece);
    void chooseSlot(int64_t slot);

    std::vector<int64_t> heroes_; // of the pages
    std::vector<Ref<Node>> pages_;
    Ref<DottedList> list_;
    Ref<engine::Label> copper_;
    packData::Slots worn_; // by the hero who is shown
    int64_t slot_ = 0;     // the chosen one, 0 for none
    Ref<Node> glow_;
    bool marksUpgrades_ = false;
    engine::Callback<void(int64_t)> onChosen_;
};
