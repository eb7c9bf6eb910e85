// The choice of a dragon lair.
#pragma once

namespace dragonLairScene {

void openDragonChoose();

} // namespace dragonLairScene
