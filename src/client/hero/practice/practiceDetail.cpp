#include "client/hero/practice/practiceDetail.h"

#include "base/common/Event.h"
#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"
#include "base/net/request.h"
#include "client/hero/practice/packetIds.h"
#include "engine/clock.h"

#include <algorithm>

using namespace NetPacketID;
using GEnum::EFunctionConfig::EXPSpeed;

namespace practiceDetail {

namespace {

constexpr int64_t MINUTE = 60;

struct Detail {
    int64_t receiveTime = 0;
    int64_t remaining = 0, total = 0; // seconds, at that time
};
std::optional<Detail> detail;
const ForgetsPlayer forgets([] { detail.reset(); });

int64_t secondsDone() { return std::max<int64_t>(0, getTotalPracticeSecond() - getRemainPracticeSecond()); }

} // namespace

void receivePracticeDetail(BuffPacket& packet) {
    Detail told{.receiveTime = engine::clock::deviceSeconds()};
    packet.ReadUInt32(); // the experience so far: it grows, so it is counted here
    told.remaining = packet.ReadUInt32();
    told.total = packet.ReadUInt32();
    detail = told;
    events().dispatchEvent(Event::Event_Practice);
}

std::optional<int64_t> getReceiveTime() { return detail ? std::optional(detail->receiveTime) : std::nullopt; }

EventBus& events() {
    static EventBus bus;
    return bus;
}

int64_t getRemainPracticeSecond() {
    return detail ? std::max<int64_t>(0, detail->remaining - (engine::clock::deviceSeconds() - detail->receiveTime))
                  : 0;
}
int64_t getTotalPracticeSecond() { return detail ? detail->total : 0; }
float getFilledShare() {
    int64_t total = getTotalPracticeSecond();
    return total == 0 ? 0 : static_cast<float>(secondsDone()) / static_cast<float>(total);
}

int64_t gainAtLevel(int64_t level) {
    constexpr int64_t FIRST = 10, SECOND = 40;
    return 4 * (3 * std::clamp<int64_t>(level - FIRST, 0, SECOND - FIRST) + 10 * std::max<int64_t>(0, level - SECOND));
}
int64_t getMeditationGain() { return gainAtLevel(playerInfo::getExpLevel()); }
int64_t getTotalPracticeExp() { return secondsDone() / MINUTE * getMeditationGain(); }

int64_t getRemainCount() { return std::max<int64_t>(0, FunctionConfig::getRemainCount(EXPSpeed)); }
int64_t getHandUsedCount() { return std::max<int64_t>(0, FunctionConfig::getHandUsedCount(EXPSpeed)); }

int64_t getQuickenExpCostByTimes(int64_t times) {
    int64_t cost = 0;
    for (int64_t before = 0; before < times; ++before)
        cost += FunctionConfig::getFunctionCost(GEnum::ESystemPrice::EXPSpeedAdd, EXPSpeed, before);
    return cost;
}

void sendQuickening() { sendRequest(kPracticeStartID, u8(QUICKENING / MINUTE)); }
void sendDrawing() { sendRequest(kPracticeDrawEXPID, u8(0)); }

} // namespace practiceDetail
