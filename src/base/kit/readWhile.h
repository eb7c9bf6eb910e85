// A packet reader that lives as long as a window, and goes before those of the windows beneath it, of the scene and of
// the session meanwhile:
//     readWhile(*window, kPetListID, receivePets);
//     readWhile(*this, kPetListID, [this](BuffPacket& packet) { … });
#pragma once

#include "base/net/NetEventListeners.h"
#include "engine/node.h"

void readWhile(engine::Node& window, int64_t packetId, NetEventListeners::WindowReader reader);

// The same, but for the times when another scene, a battle, lies over the window.
void readWhileShown(engine::Node& window, int64_t packetId, NetEventListeners::WindowReader reader);
