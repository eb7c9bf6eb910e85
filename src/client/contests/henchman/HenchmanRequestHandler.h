// What the player asks the server about captives. Answers to the lists go to henchmanData.
#pragma once

#include <cstdint>

namespace HenchmanRequestHandler {

void sendQueryMyHenchmanDataPacket();
void sendQueryRescueHenchmanDataPacket();
void sendQuerySeizeHenchmanDataPacket();
void sendQueryFormerMasterDataPacket();
void sendQueryDefeatedOpponentDataPacket();
void sendQueryLogPacket();

void sendCapturePacket(int64_t playerID); // a battle follows, as to the next one
void sendRescuePacket(int64_t playerID);

void sendInteractivePacket(int64_t playerID, int64_t type, int64_t kind); // see henchmanInteractiveWindow.cpp
void sendFreePacket(int64_t playerID);

void sendOpenJailPacket();
enum class Purchase { CaptureTimes = 0, RescueTimes = 1 };
void sendBuyPacket(Purchase what);

} // namespace HenchmanRequestHandler
