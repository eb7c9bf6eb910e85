// What opens beside a mine on the map: what it yields or who defends it, and what the player may do there.
#pragma once

#include "client/world/mineWarfare/mineWarPackData.h"

namespace mineTip {

void openFree(Node& mine, int64_t type, int64_t perMinute, const std::function<void()>& occupy);

struct Held {
    mineWarPackData::Inspection inspection;
    int64_t perMinute = 0;
    bool isOwn = false;
    std::function<void()> occupy, plunder; // another player's
    std::function<void()> giveUp;          // the player's own
    std::function<void()> onEnd;           // nobody holds it any longer
};
void openHeld(Node& mine, const Held& held);

} // namespace mineTip
