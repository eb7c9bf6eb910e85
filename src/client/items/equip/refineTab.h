// The forge's own tab: strengthening what the heroes wear, by one level or by several at once.
#pragma once

#include "engine/node.h"
#include "native/BuffPacket.h"

using engine::Node;
using native::BuffPacket;

namespace refineTab {

void createScene(Node& parent); // of the forge (equipStrengthenLayer.h)
void choose(int64_t itemId);    // of what the hero on show wears
void refiningEquipment(BuffPacket& packet);

} // namespace refineTab
