// The first-recharge gifts.
#pragma once

#include "native/BuffPacket.h"

#include <optional>

using native::BuffPacket;

namespace MenuFirstBag {

struct FirstGift {
    bool isRecharge = false; // the player has recharged
};
std::optional<FirstGift> getFirstGiftInfo(); // none before the server has told it

void receiveFistBag(BuffPacket& packet);
void receiveGetFistBagResult(BuffPacket& packet);
bool isShowFirstPackage();
bool getFlashingStatus();
void setFlashingStatus(bool flashing);
void createWindow();

} // namespace MenuFirstBag
