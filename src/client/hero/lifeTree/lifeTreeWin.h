// The life tree's window. Each fruit is won in a battle and falls once that has been left; with the last one of the day
// the tree may rise a level. The activities hub opens it.
#pragma once

namespace lifeTreeWin {

void pushScene();
void popScene();
bool isAddStage();   // it is open
void createSummon(); // shows in the open window who guards the tree, and whether another one can be called

} // namespace lifeTreeWin
