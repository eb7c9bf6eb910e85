// What the player asks the server in the mine war.
#pragma once

#include "client/world/mineWarfare/mineWarData.h"

namespace MineWarHandler {

void sendMineInfoPack(int64_t levelType, int64_t area);
void sendPlayerMineAreaPack(); // his own slots
void sendAbandonMinePack(int64_t levelType, const mineWarData::Mine& mine);
void sendBuyPlunderPack();
void sendBuyOccupyPack();
void sendOpenMinePack(); // another slot
void sendFightListPack();
void sendReplayPack(const std::string& reportID);
void sendCheckOccupyInfoPack(int64_t levelType, const mineWarData::Mine& mine);
void sendPlunderPack(int64_t levelType, const mineWarData::Mine& mine);
void sendOccupyPack(int64_t levelType, const mineWarData::Mine& mine, bool isHeld); // a battle decides then

} // namespace MineWarHandler
