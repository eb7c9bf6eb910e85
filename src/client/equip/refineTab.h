// The forge's tab for strengthening what the heroes wear.
#pragma once

#include "native/BuffPacket.h"

namespace engine {
class Node;
}
using native::BuffPacket;

namespace refineTab {

void createScene(engine::Node& parent);     // of the forge (equipStrengthenLayer.h)
void refiningEquipment(BuffPacket& packet); // while the forge is open

} // namespace refineTab
