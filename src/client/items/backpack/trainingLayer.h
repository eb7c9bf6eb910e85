// The training panel, in the bag in place of the pack. An attempt changes a hero's trained attributes up or down; the
// player looks at the result, then saves or discards it.
#pragma once

#include "engine/node.h"
#include "native/BuffPacket.h"

using engine::Node;
using native::BuffPacket;

namespace trainingLayer {

void pushLayer(Node& parent, int64_t heroId);
void popLayer();
void refreshNode(int64_t heroId); // another hero is shown
int64_t getGuideState();          // 1 until its guide moves on
void SendNotSavedPacket();        // asks for a result that the player has neither taken nor left
void receiveNotSaveValue(BuffPacket& packet);

} // namespace trainingLayer
