// What the player asks the server on the convoys' road. Inspirations are PlayerDataRequestHandler's.
#pragma once

#include <cstdint>

namespace escortRequestHandler {

void sendEscortList();
void sendLanjie(int64_t ownerID); // robs his convoy

// --- His next convoy
void sendQueryShiZhePacket(); // which grade it has
void sendEscortRefresh();     // pays for another one
void sendZhaoHuanPellam();    // or for the best
void sendBeginHusong();

// --- The queen's pool
void sendCurrentContributionValue();
void sendZhaoHuanBuddha(int64_t dragonCoins);

// --- Friends as guards: no screen offers them yet
void sendFriend(int64_t kind, int64_t friendID);
void sendRgisterHusong(int64_t playerID, int64_t kind);
void sendResetHusong(int64_t playerID, int64_t kind);
void sendOverHuSong();
void sendExitHusong();

} // namespace escortRequestHandler
