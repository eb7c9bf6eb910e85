// Achievements and leaderboards of the Amazon edition. In every other one nothing of this happens.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>

using native::BuffPacket;

namespace gameCircle {

void receiveAchievementReached(BuffPacket& packet);
void receiveAchievementValChange(BuffPacket& packet);
void addCircleRank(int64_t board, int64_t value); // of gold, prestige, combat power or the level

// --- What the city shows: the way to the player's achievements
void showGameCricleBtn();
void removeGameCricleBtn();

} // namespace gameCircle
