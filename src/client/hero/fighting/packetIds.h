#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kZhanDouLiRankID = 1380; // chosen here

} // namespace NetPacketID
