// The cell of one item in a grid of items: what the heroes wear, the pack, the warehouse, and grids of other features.
// It shows what it is told; the screens decide what that is.
//
//     auto cell = gameItem::create({.pos = 7, .kind = SlotKind::Pack});
//     cell->addItem(item.wuPingId, item.count, item.image, item.goodTempleId, item.changeCardStatus);
#pragma once

#include "base/lib/Common.h"

enum class SlotKind { Other, Worn, Pack, Storage };

struct SlotLook {
    int64_t pos = 0; // in its inventory, from 0; of a worn slot its category
    std::string background = "ui/common/danyunge.png";
    SlotKind kind = SlotKind::Other;
    bool isLock = false;
};

class gameItem : public Node {
  public:
    static Ref<gameItem> create(const SlotLook& look = {}); // placed by its lower left corner

    int64_t getItemPos() const { return look_.pos; }
    SlotKind getItemInventoryType() const { return look_.kind; }

    // --- The item. What was shown last can be shown again.
    void addItem(int64_t itemId, int64_t count, const std::string& image, std::optional<int64_t> templateId = {},
                 std::optional<int64_t> cardStatus = {}); // nothing while one is shown
    void removeItem();
    void resumeImage();
    bool getHasItem() const { return picture_ != nullptr; }
    int64_t getID() const { return itemId_; }
    int64_t getCount() const { return count_; }
    const std::string& getItmeImage() const { return image_; }
    int64_t getChangeCardStatus() const { return cardStatus_; }
    int getShowType() const; // 2: a transformation card that must first be activated, drawn grey
    engine::Sprite* itemImage() const { return picture_.get(); }

    // --- Marks
    bool isLock() const { return look_.isLock; }
    void unLock();
    void addUpItem(); // an arrow that opens the compound panel
    void removeUpItem();
    void addBorder(); // the chosen one of all cells; an empty one only takes it from the other
    static void removeBorder();
    static void followItem(); // the border goes with the item that was chosen
    void addBorder2();        // of several
    void removeBorder2();

  private:
    SlotLook look_;
    int64_t itemId_ = 0, count_ = 0, templateId_ = 0, cardStatus_ = 0;
    std::string image_;
    Ref<engine::Sprite> picture_;
    Ref<Node> lock_, up_, border2_;
};
