// The forge's tab for making better gems of several.
#pragma once

#include "engine/node.h"

using engine::Node;

namespace gemSynthesisWin {

void createScene(Node& parent); // of the forge (equipStrengthenLayer.h)

} // namespace gemSynthesisWin
