// The forge's tab for enchanting what the heroes wear.
#pragma once

#include "engine/node.h"

using engine::Node;

namespace enchantDlg {

void createScene(Node& parent); // of the forge (equipStrengthenLayer.h)

} // namespace enchantDlg
