// The forge's tab for enchanting what the heroes wear.
#pragma once

#include "native/BuffPacket.h"

namespace engine {
class Node;
}
using native::BuffPacket;

namespace enchantDlg {

void createScene(engine::Node& parent); // of the forge (equipStrengthenLayer.h)

} // namespace enchantDlg
