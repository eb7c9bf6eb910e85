// The first-recharge gifts.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace MenuFirstBag {

void receiveFistBag(BuffPacket& packet);
void receiveGetFistBagResult(BuffPacket& packet);
bool isShowFirstPackage();
bool getFlashingStatus();
void setFlashingStatus(bool flashing);
void createWindow();

} // namespace MenuFirstBag
