// Rewards for the recharge total.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace MenuFeedback {

void receiveRechargeFeedbackList(BuffPacket& packet);
void receiveRechargeFeedback(BuffPacket& packet);
void receiveFeedbackInfoChange(BuffPacket& packet);
bool getFlashingStatus();
void setFlashingStatus(bool flashing);
void createWindow();
bool isReceivedNull(); // all rewards of the standing event are claimed

} // namespace MenuFeedback
