// Tests that come to the guild scene as a player does, by the city's menu.
#pragma once

#include "support/city.h"

class AtGuildButton : public InCity {
  protected:
    void open() {
        const Target entry = picture("Icon_Guild_upSkin.png");
        player.wait(1); // the menu may just be folding
        if (!player.sees(entry)) {
            player.tap(picture("zhujiemian_1016.png")); // unfolds the menu
            player.wait(0.8);
        }
        player.tap(entry);
    }
    void untilNoticesPass() { player.wait(2.5); } // before that a tap only closes them
};
