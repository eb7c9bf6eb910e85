// A player with an inventory screen before him, who knows his items by their template.
#pragma once

#include "base/globals.h"
#include "client/items/backpack/InventoryScreen.h"
#include "client/items/backpack/openInventory.h"
#include "client/items/backpack/rolePackLayer.h"
#include "localserver/answers/household.h"
#include "support/city.h"

class WithItems : public InCity {
  protected:
    static InventoryScreen& screen() { return dynamic_cast<InventoryScreen&>(*openInventory::window()); }
    static gameItem& pack(int64_t pos) { return screen().pack().cell(pos); }
    static gameItem& worn(int64_t category) { return *slot(screen(), SlotKind::Worn, category); } // of the first hero
    static gameItem& stored(int64_t pos) { return *slot(screen(), SlotKind::Storage, pos); }

    static int64_t posOf(int64_t templeId) {
        for (auto& [pos, item] : localserver::household.bag)
            if (item.templeId == templeId)
                return pos;
        throw std::out_of_range("not in the bag: " + std::to_string(templeId));
    }
    static int64_t idOf(int64_t templeId) { return localserver::household.bag.at(posOf(templeId)).id; }

    void twoTaps(const Node& cell) {
        player.tap(cell);
        player.wait(0.08);
        player.tap(cell);
        player.wait(0.9); // until he has seen what has come there
    }
    void turnPack() {
        player.swipe(screen().pack(), {-200, 0});
        player.wait(0.6);
    }

  private:
    static gameItem* slot(Node& node, SlotKind kind, int64_t pos) {
        auto* cell = dynamic_cast<gameItem*>(&node);
        if (cell && cell->getItemInventoryType() == kind && cell->getItemPos() == pos)
            return cell;
        for (auto& child : node.children())
            if (auto* found = slot(*child, kind, pos))
                return found;
        return nullptr;
    }
};

class InBag : public WithItems {
  protected:
    InBag() {
        player.tap(Target(68, 690)); // the own head
        player.until([] { return rolePackLayer::isOpen(); });
        player.wait(0.5);
        player.server.forgetReceived();
    }
};
