// Limited buys and the recharge ranking.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <optional>

using native::BuffPacket;

namespace superValueData {

void recieveLimitInit(BuffPacket& packet);
void recieveBuy(BuffPacket& packet);
void recieveRechargeInit(BuffPacket& packet);
void recievePick(BuffPacket& packet);
std::optional<int64_t> getEndTime();

} // namespace superValueData
