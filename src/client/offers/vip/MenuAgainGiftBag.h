// The gift for another recharge, while the offer runs.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <optional>

using native::BuffPacket;

namespace MenuAgainGiftBag {

struct AgainGiftBagInfo {
    enum State : int64_t { None = 0, RechargeNeeded = 1, Claimable = 2 };
    int64_t state = None;
    int64_t startTime = 0, endTime = 0; // of the server, both included
};
const std::optional<AgainGiftBagInfo>& getAgainGiftBagInfo(); // none before the server has told it
bool isShowAgainGiftBag();                                    // now
bool isOffered();                                             // also once it is over, to who has earned it

void receiveAgainGiftBagInfo(BuffPacket& packet);

void createWindow();

} // namespace MenuAgainGiftBag
