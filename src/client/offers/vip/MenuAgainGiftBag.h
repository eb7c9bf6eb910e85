// The gift for a repeated recharge.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace MenuAgainGiftBag {

void receiveAgainGiftBagInfo(BuffPacket& packet);

} // namespace MenuAgainGiftBag
