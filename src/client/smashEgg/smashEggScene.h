// The egg smashing.
#pragma once

namespace smashEggScene {

void requestScene();

} // namespace smashEggScene
