#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t Treasure_OpenID = 4800;
constexpr int64_t Treasure_ExploreID = 4801;
constexpr int64_t Treasure_PickID = 4802;
constexpr int64_t Treasure_ExchangeID = 4803;
constexpr int64_t Treasure_OrderID = 4804;

} // namespace NetPacketID
