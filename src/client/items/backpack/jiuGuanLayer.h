// The tavern: whom the player can invite into his team, and whom he can bring back.
#pragma once

namespace jiuGuanLayer {

void pushScene(); // nothing while it is open
void popScene();
void partnersChanged(); // somebody has joined the team

} // namespace jiuGuanLayer
