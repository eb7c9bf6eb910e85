// A player who has opened the crystals from the city's menu.
#pragma once

#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/beset/besetScene.h"
#include "localserver/answers/crystals.h"
#include "support/city.h"

class WithCrystals : public InCity {
  protected:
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
};
