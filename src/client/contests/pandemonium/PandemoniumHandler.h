// What the player asks the server for in the tower.
#pragma once

#include <cstdint>

namespace PandemoniumHandler {

void SendInterfacePacket(); // which screen to show
void SendEnterBattlePacket();
void SendBackPacket(); // gives up the run
void SendLookRankPacket();

// --- In a run
void SendFightPacket(int64_t stars); // the opponent, by what he is worth
void SendAddBuffPacket(int64_t buffId);
void SendGetRewardPacket();

// --- For dragon coins
void SendBuyChallengePacket();
void SendResurgencePacket();
void SendAddStarPacket(); // fills the stars up

} // namespace PandemoniumHandler
