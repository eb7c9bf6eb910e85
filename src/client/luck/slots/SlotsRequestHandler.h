// What the player asks of the slot machine.
#pragma once

#include <cstdint>

namespace SlotsRequestHandler {

void SendEnterPacket(); // the answer tells what waits in it
void SendStartPacket();
void SendUseMultiProfitPacket(int64_t multiple); // 2 or 3, of the next spin's reward
void SendReceiveRewardPacket();                  // all that waits, into the bag

} // namespace SlotsRequestHandler
