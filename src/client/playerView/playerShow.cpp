#include "client/playerView/playerShow.h"

#include "base/unbuilt.h"

namespace playerShow {

void createRightWindow(const BattleValues&) { unbuilt("playerShow.createRightWindow"); }
void createWindow() { unbuilt("playerShow.createWindow"); }

} // namespace playerShow
