#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t Treasure_OpenID = 4800;     // chosen here
constexpr int64_t Treasure_ExploreID = 4801;  // chosen here
constexpr int64_t Treasure_PickID = 4802;     // chosen here
constexpr int64_t Treasure_ExchangeID = 4803; // chosen here
constexpr int64_t Treasure_OrderID = 4804;    // chosen here

} // namespace NetPacketID
