// Readers of the gem messages.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace gemPackData {

void receviedPlayerknapsackPack(BuffPacket& packet);

} // namespace gemPackData
