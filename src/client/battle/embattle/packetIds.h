#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kMatrixMethodID = 500;
constexpr int64_t kMatrixActivationID = 501;
constexpr int64_t kMatrixChangeID = 502;

} // namespace NetPacketID
