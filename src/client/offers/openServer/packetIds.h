#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kOpenServerTimeID = 4301;
constexpr int64_t kOpenServerListID = 4302;
constexpr int64_t kOpenServerPickID = 4303;
constexpr int64_t kOpenServerValueID = 4304;

} // namespace NetPacketID
