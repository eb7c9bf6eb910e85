// The right side of the inlay tab: a piece of equipment with its grooves, and the gems that can be set into them. It
// follows what the server says of both.
#pragma once

#include "base/kit/dottedList.h"
#include "client/items/equip/equipStrengthenLayer.h"

class GroovePanel : public Node {
  public:
    static constexpr float WIDTH = equipStrengthenLayer::RIGHT_SIDE;
    GroovePanel();

    void show(int64_t itemId); // 0: nothing

  private:
    void drawPiece();
    void fillBag();
    void tapGroove(size_t groove, Node& cell);
    void inlay(int64_t gemId);
    void takeOut(size_t groove);
    void askToUnlock(size_t groove);

    int64_t itemId_ = 0;
    Ref<Node> content_ = Node::create();
    Ref<Node> piece_; // with its grooves
    Ref<DottedList> bag_;
};
