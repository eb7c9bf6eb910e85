// The dragon card game: each draw opens one card of every column, and the dragons among them are paid for.
#pragma once

namespace wFindDragonScene {

void pushScene();
void updateLabels(); // the player's level, points, experience or honour has changed

} // namespace wFindDragonScene
