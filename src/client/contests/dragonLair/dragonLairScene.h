// The choice of a dragon lair: those that the player has reached, on a map.
#pragma once

namespace dragonLairScene {

void openDragonChoose();
void btnClosed();

} // namespace dragonLairScene
