// What the player asks the server about the arena. It answers with lists, a battle, or new limits.
#pragma once

#include <cstdint>

namespace ArenaRequestHandler {

void SendRefreshArenaListPacket();
void SendArenaChallengePacket(int64_t rank, int64_t playerID); // his rank from 0 on
void SendLookArmoryPacket();
void SendPlusChallengeTimesPacket(); // pays for one more challenge today

} // namespace ArenaRequestHandler
