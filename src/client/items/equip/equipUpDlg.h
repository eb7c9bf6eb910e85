// The forge's tab for making the next better piece of what the heroes wear, with a scroll and materials.
#pragma once

#include "engine/node.h"

using engine::Node;

namespace equipUpDlg {

void createScene(Node& parent); // of the forge (equipStrengthenLayer.h)

} // namespace equipUpDlg
