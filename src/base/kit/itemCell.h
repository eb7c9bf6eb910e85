// The cell of an item: background, icon, quality frame and count. A tap shows what the screen wants to say of it.
//
//     auto cell = ItemCell::create({.icon = iconOf(item.iconId), .border = item.border, .count = item.count});
//     cell->setTapHandler([&cell = *cell] { packAlert::showTip(tip, cell); });
//
// The cells of the player's own items, which can be lifted and moved, are client/items/backpack/gameItem.h.
#pragma once

#include "base/kit/picture.h"
#include "base/lib/Common.h"
#include "engine/menu.h"

struct ItemLook {
    Picture icon;       // none: an empty cell
    int64_t border = 0; // 1 to 5: the frame of its quality
    int64_t count = 0;  // shown from 2 on, or from 1 with showsOne
    bool showsOne = false;
    bool isGrey = false;
    std::string background = "ui/common/danyunge.png"; // "": only the icon
    float iconScale = 1.5F;
};

class ItemCell : public engine::MenuItem {
  public:
    static Ref<ItemCell> create(const ItemLook& look = {}); // placed by its lower left corner

    void show(const ItemLook& look); // another item; the background stays
    void setChosen(bool chosen);     // a glowing frame
    void setTapHandler(std::function<void()> handler) { onTap(std::move(handler)); }

  private:
    Ref<Node> content_;
    Ref<Node> glow_;
};

Ref<engine::Sprite> itemPicture(const ItemLook& look); // icon, quality frame and count, without the cell
std::string iconOf(int64_t iconId);                    // "goodIco/<id>.png"
void addQualityFrame(Node& icon, int64_t quality);     // in its middle; nothing outside of 1 to 5
