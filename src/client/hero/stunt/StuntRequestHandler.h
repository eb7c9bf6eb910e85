// Writer of the martial-soul upgrade.
#pragma once

#include <cstdint>

namespace StuntRequestHandler {

void SendAddStuntPacket(int64_t pos); // the point, from 1

} // namespace StuntRequestHandler
