// A packet reader that lives as long as a window:
//     readWhile(*window, kPetListID, receivePets);
#pragma once

#include "base/net/NetEventListeners.h"
#include "engine/node.h"

void readWhile(engine::Node& window, int64_t packetId, NetEventListeners::Reader reader);
