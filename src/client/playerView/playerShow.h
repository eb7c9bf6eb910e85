// The window of another player.
#pragma once

struct BattleValues;

namespace playerShow {

void createWindow();
void createRightWindow(const BattleValues& values); // of one of his heroes

} // namespace playerShow
