// Instances: their records, and the state of the walk through one.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>

using native::BuffPacket;

namespace instanceData {

void receiveEnterFubenScore(BuffPacket& packet);
int64_t getInstanceCityID(); // the battle map of the instance that was entered last, 0 for none

} // namespace instanceData
