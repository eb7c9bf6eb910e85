#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kAbattoirFightOverID = 3401;
constexpr int64_t kAbattoirFightOverNumID = 3402;
constexpr int64_t kAbattoirEncourageID = 3403;
constexpr int64_t kAbattoirRewardID = 3404;
constexpr int64_t kAbattoirRefreshID = 3410; // chosen here
constexpr int64_t kAbattoirFightID = 3411;   // chosen here

} // namespace NetPacketID
