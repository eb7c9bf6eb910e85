// Tests that come to the guild scene as a player does, by the city's menu.
#pragma once

#include "engine/touch.h"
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
    void doubleTap(const Target& target) { // quicker than any answer
        player.until(target);
        const engine::Rect box = player.find(target)->boxOnScreen();
        const engine::Vec2 place{box.x + box.width / 2, box.y + box.height / 2};
        for (int tap = 0; tap < 2; ++tap) {
            engine::touches::began(0, place);
            engine::touches::ended(0, place);
        }
    }
    void untilNoticesPass() { player.wait(2.5); } // before that a tap only closes them
};
