#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kMagicRecastID = 1204; // chosen here

} // namespace NetPacketID
