// The tower.
#pragma once

namespace pandemoniumScene {

void requestScene();

} // namespace pandemoniumScene
