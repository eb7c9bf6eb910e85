#include "client/fightDemo/FightDemoPlayer.h"

#include "base/unbuilt.h"

namespace FightDemoPlayer {

int64_t getState() { return unbuilt<int64_t>("FightDemoPlayer.getState"); }
void setState(int64_t) { unbuilt("FightDemoPlayer.setState"); }
void isShowFight() { unbuilt("FightDemoPlayer.isShowFight"); }

} // namespace FightDemoPlayer
