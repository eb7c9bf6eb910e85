#include "client/contests/abattoir/abattoirData.h"

#include "base/common/Event.h"
#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/readList.h"
#include "base/staticData/challengeTables.h"

using GEnum::EFunctionConfig::ColosseumReset;

namespace abattoirData {

namespace {

struct State {
    std::set<int64_t> fought;
    std::optional<Reward> reward;
} state;
const ForgetsPlayer forgets([] { state = {}; });

} // namespace

const std::set<int64_t>& getFightOverTab() { return state.fought; }
const std::optional<Reward>& getRewardTab() { return state.reward; }
void forgetReward() { state.reward.reset(); }

// --- Rules

bool isOpen(int64_t stageId) { return stageId <= playerInfo::getAbattoir() + 1 && !state.fought.contains(stageId); }

std::vector<int64_t> getSweepObjectTab() {
    std::vector<int64_t> stages;
    for (const auto& [id, stage] : commonData::getColosseumAllData())
        if (id <= playerInfo::getAbattoir() && !state.fought.contains(id))
            stages.push_back(id);
    return stages;
}

bool getSweepStatus() { return !getSweepObjectTab().empty(); }

bool getResetStatus() {
    const int64_t resets = commonData::getVipTimesInfo(playerInfo::getVipInfo().vipLevel, ColosseumReset);
    return !state.fought.empty() && resets > FunctionConfig::getHandUsedCount(ColosseumReset);
}

int64_t getResetPrice() {
    return FunctionConfig::getFunctionCost(GEnum::ESystemPrice::ColosseumResetPrice, ColosseumReset);
}

// --- Readers

void AbattoirEncourageReceive(BuffPacket& packet) { packet.ReadUInt8(); } // nothing shows it

void AbattoirRewardReceive(BuffPacket& packet) {
    const int64_t exp = packet.ReadUInt32(), honour = packet.ReadUInt16();
    state.reward = {exp, honour, packet.ReadUInt16()};
}

void AbattoirFightOverReceive(BuffPacket& packet) {
    const auto stages = readList(packet, [](BuffPacket& entry) { return entry.ReadUInt16(); });
    state.fought = {stages.begin(), stages.end()};
    playerInfo::dispatchEvent(Event::Event_Special_Helper);
}

void AbattoirFightOverNumReceive(BuffPacket& packet) {
    playerInfo::setAbattoir(packet.ReadUInt16());
    playerInfo::dispatchEvent(Event::Event_Special_Helper);
}

} // namespace abattoirData
