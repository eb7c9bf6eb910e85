// The scripted introductory battles.
#pragma once

#include <cstdint>

namespace FightDemoPlayer {

int64_t getState(); // 0: none is pending or running
void setState(int64_t state);
void isShowFight(); // starts the pending one

} // namespace FightDemoPlayer
