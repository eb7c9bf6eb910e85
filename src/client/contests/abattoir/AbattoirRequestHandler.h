// What the player asks the server for in the colosseum. Rewards and lists answer; a refusal brings nothing.
#pragma once

#include <cstdint>

namespace AbattoirRequestHandler {

enum Mode : int64_t { WithBattle = 0, Sweep = 1 };
void SendFightPacket(int64_t stageId, Mode mode);
void SendRefreshPacket(); // opens the day's stages again
void SendEncouragePacket();

} // namespace AbattoirRequestHandler
