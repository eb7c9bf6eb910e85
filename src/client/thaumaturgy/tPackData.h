// Readers of the talent messages.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace tPackData {

void receivingInfo(BuffPacket& packet);

} // namespace tPackData
