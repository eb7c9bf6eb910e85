// Achievements and leaderboards of one edition.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>

using native::BuffPacket;

namespace gameCircle {

void receiveAchievementReached(BuffPacket& packet);
void receiveAchievementValChange(BuffPacket& packet);
void addCircleRank(int64_t kind, int64_t value);
void showGameCricleBtn();
void removeGameCricleBtn();

} // namespace gameCircle
