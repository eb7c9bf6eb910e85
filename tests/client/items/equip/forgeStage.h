// A player who has opened the forge from the city's menu.
#pragma once

#include "client/items/backpack/inventoryStage.h"
#include "client/items/equip/equipStrengthenLayer.h"

class InForge : public WithItems {
  protected:
    InForge() {
        open();
        player.server.forgetReceived();
    }
    void open() {
        if (!player.sees(picture("Icon_Refine_upSkin.png")))
            player.tap(picture("zhujiemian_1016.png")); // the lower menu
        player.wait(0.5);
        player.tap(picture("Icon_Refine_upSkin.png"));
        player.until([] { return equipStrengthenLayer::getCloseButton() != nullptr; });
        player.wait(0.3);
    }
    static localserver::Item& worn(int64_t hero, int64_t category) { // as the server has it
        return localserver::household.heroes.at(hero).worn.at(category);
    }
    static constexpr int64_t MAIN = 1502;
};
