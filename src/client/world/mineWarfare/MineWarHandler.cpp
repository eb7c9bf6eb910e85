#include "client/world/mineWarfare/MineWarHandler.h"

#include "base/net/request.h"
#include "client/world/mineWarfare/packetIds.h"

using namespace NetPacketID;
using mineWarData::Mine;

namespace MineWarHandler {

namespace {

template <typename... Fields>
void sendOf(int64_t packetId, int64_t levelType, const Mine& mine, const Fields&... fields) {
    sendRequest(packetId, u8(levelType), u8(mine.area), u8(mine.type), u8(mine.number), fields...);
}

} // namespace

void sendMineInfoPack(int64_t levelType, int64_t area) { sendRequest(kMineAreaInfoID, u8(levelType), u8(area)); }
void sendPlayerMineAreaPack() { sendRequest(kMinePlayerInfoID, u8(1)); }
void sendAbandonMinePack(int64_t levelType, const Mine& mine) { sendOf(kMineAbandonID, levelType, mine); }
void sendBuyPlunderPack() { sendRequest(kMineBuyPlunderID, u8(1)); }
void sendBuyOccupyPack() { sendRequest(kMineBuyOccupyID, u8(1)); }
void sendOpenMinePack() { sendRequest(kMineOpenID, u8(1)); }
void sendFightListPack() { sendRequest(kMineFightInfoID, u8(1)); }
void sendReplayPack(const std::string& reportID) { sendRequest(kMineTheGrandID, str(reportID)); }
void sendCheckOccupyInfoPack(int64_t levelType, const Mine& mine) { sendOf(kMineOccupyInfoID, levelType, mine); }
void sendPlunderPack(int64_t levelType, const Mine& mine) { sendOf(kMineExecPlunderID, levelType, mine); }
void sendOccupyPack(int64_t levelType, const Mine& mine, bool isHeld) {
    sendOf(kMineExecOccupyID, levelType, mine, u8(isHeld));
}

} // namespace MineWarHandler
