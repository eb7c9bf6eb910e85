// The forge's tab for setting gems into equipment.
#pragma once

#include "engine/node.h"

using engine::Node;

namespace gemInlayWin {

void createScene(Node& parent);    // of the forge (equipStrengthenLayer.h)
void setNewHandStatus(bool isDue); // the novice guide goes on in this tab

} // namespace gemInlayWin
