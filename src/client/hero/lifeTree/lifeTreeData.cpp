#include "client/hero/lifeTree/lifeTreeData.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/net/request.h"
#include "base/staticData/growthTables.h"
#include "client/hero/lifeTree/lifeTreeWin.h"
#include "client/hero/lifeTree/packetIds.h"

#include <algorithm>

using namespace NetPacketID;

namespace lifeTreeData {

int64_t getLifeTreeLv() {
    int64_t level = playerInfo::getLifeTreeLv();
    return level == 0 ? FIRST_LEVEL : level;
}

// A level between two rows brings what the lower one says.
int64_t getLifeTreeExp(int64_t level) {
    const auto& levels = commonData::getLifeTreeExpData();
    auto above = levels.upper_bound(level);
    return above == levels.begin() ? 0 : std::prev(above)->second->exp;
}

int64_t getNextLifeTreeExp(int64_t level) {
    return getLifeTreeExp(std::min((level == 0 ? FIRST_LEVEL : level) + LEVELS, TOP_LEVEL));
}

int64_t getFruitNum() {
    return std::clamp<int64_t>(FunctionConfig::getRemainCount(GEnum::EFunctionConfig::LifeTree), 0, FRUITS);
}
int64_t getSummonNum() { return getFruitNum() == FRUITS ? 0 : playerInfo::getLifeTreeSummonNum(); }

// A new day's tree has no guardians.
const Hears counted(playerInfo::events(), std::to_string(GEnum::EFunctionConfig::LifeTree), [] {
    if (getFruitNum() == FRUITS)
        playerInfo::setLifeTreeSummonNum(0);
});

void sendPick() { sendRequest(kLifeTreePickID, u8(0)); }
void sendSummon() { sendRequest(kLifeTreeSummonID, u8(0)); }

void receiveLifeTreeLv(BuffPacket& packet) {
    int64_t level = packet.ReadUInt16(), summons = packet.ReadUInt8();
    playerInfo::setLifeTreeLv(level);
    playerInfo::setLifeTreeSummonNum(summons);
    lifeTreeWin::createSummon();
}

} // namespace lifeTreeData
