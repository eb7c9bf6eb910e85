#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kAdvanceID = 1113; // chosen here

} // namespace NetPacketID
