// The goals window: the award that waits, and the system that opens next.
#pragma once

#include <cstdint>

namespace goalsScene {

void createScene();
void update();    // the goals have changed; it closes after the last one
bool btnClosed(); // false when it was not open
void sendAchieveRewardPack(int64_t systemId);

} // namespace goalsScene
