// The strip of world chat beside its button.
#pragma once

#include "engine/scene.h"

namespace chatWorldLayer {

void createScene(engine::Scene& scene);
void setVisible(bool visible); // slides away where the menu needs the place, with the button

} // namespace chatWorldLayer
