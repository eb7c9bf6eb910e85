#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kSweepstakeEnterID = 4840;   // chosen here
constexpr int64_t kSweepstakeBeginID = 4841;   // chosen here
constexpr int64_t kSweepstakeRefulshID = 4842; // chosen here

} // namespace NetPacketID
