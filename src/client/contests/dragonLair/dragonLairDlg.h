// One dragon lair: the way up on its map, today's next floor, and the fight or the sweep that leads on.
#pragma once

#include <cstdint>

namespace dragonLairDlg {

void openDragonChallenge(int64_t lair);

// --- What the server tells, for the open dialog
void lairChallengeInfo(); // the player's records have changed
struct Earnings {
    int64_t floor = 0, experience = 0;
    int64_t crystalId = 0; // 0: none
};
void updateSweepReward(const Earnings& earnings);

} // namespace dragonLairDlg
