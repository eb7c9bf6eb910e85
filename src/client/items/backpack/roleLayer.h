// The partner overview: a card for each hero of the team, from which he is advanced, or the bag opens on his page.
#pragma once

namespace roleLayer {

void pushScene();
void popScene();
bool getIsEnter();

constexpr const char* Event_Advance = "Event_Advance"; // the player wants a partner to, whose id it carries
void updateAdvanceLayer();                             // somebody has

} // namespace roleLayer
