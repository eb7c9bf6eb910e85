#include "client/fightDemo/FightDemoPlayer.h"

#include "base/UiFrame/LShowMessage.h"
#include "base/unbuilt.h"

namespace FightDemoPlayer {

int64_t getState() { return unbuilt<int64_t>("FightDemoPlayer.getState"); }
void setState(int64_t state) {
    hideScreenNotices(state != 0);
    unbuilt("FightDemoPlayer.setState");
}
void isShowFight() {
    hideScreenNotices(false);
    unbuilt("FightDemoPlayer.isShowFight");
}

} // namespace FightDemoPlayer
