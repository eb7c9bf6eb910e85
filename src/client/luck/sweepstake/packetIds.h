#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kSweepstakeEnterID = 4840;
constexpr int64_t kSweepstakeBeginID = 4841;
constexpr int64_t kSweepstakeRefulshID = 4842;

} // namespace NetPacketID
