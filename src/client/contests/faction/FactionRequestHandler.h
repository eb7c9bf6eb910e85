// What the player asks the server in the faction battle. Inspirations are PlayerDataRequestHandler's.
#pragma once

#include <cstdint>

namespace FactionRequestHandler {

void SendToggleFactionStatePacket(int64_t state); // 1: the window shows the battle, 0: it has closed
void SendJoinBattlePacket(int64_t join);          // 1: joins, 0: leaves

} // namespace FactionRequestHandler
