#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kEnchanBindID = 1202;     // chosen here
constexpr int64_t kExchangeStardust = 1203; // chosen here

} // namespace NetPacketID
