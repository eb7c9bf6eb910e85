// A player who has opened the crystals from the city's menu, and knows the cells by their place.
#pragma once

#include "base/globals.h"
#include "client/items/beset/besetScene.h"
#include "localserver/answers/crystals.h"
#include "support/city.h"

class WithCrystals : public InCity {
  protected:
    static constexpr int64_t HERO = 1502;

    WithCrystals() { openCrystals(); }
    void openCrystals() {
        if (!player.sees(picture("Icon_Beset_upSkin.png")))
            player.tap(picture("zhujiemian_1016.png")); // unfolds the menu
        player.wait(0.5);
        player.tap(picture("Icon_Beset_upSkin.png"));
        player.until([] { return besetScene::open() != nullptr; });
        player.wait(0.3);
        player.server.forgetReceived();
    }

    static crystalItem& pack(int64_t pos) { return *cell(*besetScene::open(), false, pos); }
    static crystalItem& slot(int64_t pos) { return *cell(*besetScene::open(), true, pos); }
    static int64_t idIn(const crystalItem& cell) { return cell.crystal().playerCrystalId; }
    static bool showsPicture(const crystalItem& cell) { return cell.children().size() > 1; } // over its ground

    void twoTaps(const Node& cell) {
        player.tap(cell);
        player.tap(cell);
        player.wait(0.6);
    }
    void openReforging(const crystalItem& cell) {
        player.tap(cell);
        player.tap(text("BesetUserItem_butPolish"));
        player.wait(0.3);
    }

    std::string asked(int64_t packetId) { // the one request of that kind since the last look
        auto sent = player.sent(packetId);
        player.server.forgetReceived();
        return sent.size() == 1 ? sent.front().fields() : std::to_string(sent.size()) + " requests";
    }
    static std::string fields(const localserver::Reply& packet) { return packet.packet().fields(); }

  private:
    static crystalItem* cell(Node& node, bool isSlot, int64_t pos) {
        auto* cell = dynamic_cast<crystalItem*>(&node);
        if (cell && cell->isSlot() == isSlot && cell->pos() == pos)
            return cell;
        for (auto& child : node.children())
            if (auto* found = WithCrystals::cell(*child, isSlot, pos))
                return found;
        return nullptr;
    }
};
