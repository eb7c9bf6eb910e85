#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kEventNewListID = 5202;
constexpr int64_t kEventNewPickID = 5203;

} // namespace NetPacketID
