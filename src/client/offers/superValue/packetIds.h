#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kSuperValueBuyListID = 5301;
constexpr int64_t kSuperValueBuyID = 5302;
constexpr int64_t kSuperValueRankListID = 5303;
constexpr int64_t kSuperValueRankPickID = 5304;

} // namespace NetPacketID
