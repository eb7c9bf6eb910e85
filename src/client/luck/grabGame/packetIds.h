#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kGrabGameBeginID = 4850; // chosen here
constexpr int64_t kGrabGameScoreID = 4851; // chosen here

} // namespace NetPacketID
