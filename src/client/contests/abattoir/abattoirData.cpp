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
    std::optional<int64_t> resets; // used before the one that is asked for
} state;
const ForgetsPlayer forgets([] { state = {}; });

// The answer to a reset may be lost with the connection; the count comes again.
const Hears counts(playerInfo::events(), std::to_string(ColosseumReset), [] {
    if (!state.resets || FunctionConfig::getHandUsedCount(ColosseumReset) <= *state.resets)
        return;
    state.resets.reset();
    state.fought.clear();
    playerInfo::dispatchEvent(Event::Event_Special_Helper);
});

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

void awaitReset() { state.resets = FunctionConfig::getHandUsedCount(ColosseumReset); }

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
