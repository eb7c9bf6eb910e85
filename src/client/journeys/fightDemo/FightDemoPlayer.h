// The introductory battles: scripts that are played over the city without the server. The first greets a new player,
// the second tells a quest's story.
#pragma once

#include <cstdint>

namespace FightDemoPlayer {

int64_t getState(); // the one that is due or playing: 1 or 2; 0: none
void setState(int64_t state);
void isShowFight(); // starts the one that is due

} // namespace FightDemoPlayer
