// The gifts of the first recharge: one for each of three days. Until then their window shows what they are.
#pragma once

#include "native/BuffPacket.h"

#include <optional>
#include <vector>

using native::BuffPacket;

namespace MenuFirstBag {

struct FirstGift {
    enum Day : int64_t { Lock = 0, CanReceive = 2, Received = 3 };
    bool isRecharge = false;            // the player has recharged
    std::vector<int64_t> ReceiveStatus; // by day, once he has
};
const std::optional<FirstGift>& getFirstGiftInfo(); // none before the server has told it
void receiveFistBag(BuffPacket& packet);

void createWindow();
void receiveGetFistBagResult(BuffPacket& packet);

// --- The menu's entry
bool isShowFirstPackage(); // from when the server has told of the gifts until all three are taken
bool getFlashingStatus();
void setFlashingStatus(bool flashing);

} // namespace MenuFirstBag
