// Receipts that wait for the server.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace rechargeOrderVerify {

void receiveServerVerify1(BuffPacket& packet);
void judgeOrderNeedVerify();

} // namespace rechargeOrderVerify
