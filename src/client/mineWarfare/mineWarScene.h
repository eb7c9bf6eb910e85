// The mine war.
#pragma once

namespace mineWarScene {

void createScene();

} // namespace mineWarScene
