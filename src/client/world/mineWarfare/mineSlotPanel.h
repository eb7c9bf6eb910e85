// The player's own mines: what each yields and how long he still holds it, free and locked places, and what his mines
// have brought today.
#pragma once

#include "client/world/mineWarfare/mineWarData.h"
#include "native/ZQList.h"

class MineSlotPanel : public Node {
  public:
    struct Listener {
        std::function<void(const mineWarData::Mine&)> giveUp;
        std::function<void()> open; // another place
        std::function<void(const mineWarData::Mine&)> onEnd;
    };
    MineSlotPanel(const mineWarData::Band& band, Listener listener); // placed by its lower left corner

    void show(const mineWarData::Holdings& holdings);

  private:
    Ref<Node> cardOf(const mineWarData::Slot& slot);
    void addHeld(Node& card, const mineWarData::Slot& slot);
    void addProduction(const mineWarData::Holdings& holdings);
    void tick();

    struct Held {
        mineWarData::Slot slot;
        engine::Label *left, *coins;
    };
    mineWarData::Band band_;
    Listener listener_;
    Ref<native::ZQList> list_;
    std::vector<Held> held_;
};
