// The partner overview: a card for each hero of the team, from which he is advanced, or the bag opens on his page.
#pragma once

namespace roleLayer {

void pushScene();
void popScene();
bool getIsEnter();
void updateAdvanceLayer(); // somebody has advanced

} // namespace roleLayer
