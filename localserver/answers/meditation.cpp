// The meditation: time fills the bottle, dragon coins save half an hour of it.
#include "localserver/answers/meditation.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "client/hero/practice/packetIds.h"
#include "client/hero/practice/practiceDetail.h"
#include "engine/clock.h"
#include "localserver/answers/player.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;

namespace {

constexpr int64_t HOUR = 3600, MINUTE = 60, FULL = 8 * HOUR;

int64_t secondsLeft() { return std::max<int64_t>(0, meditation.fullAt - engine::clock::deviceSeconds()); }
int64_t experience() { return (FULL - secondsLeft()) / MINUTE * practiceDetail::gainAtLevel(playerLevel()); }

const Prepared quickening(kPracticeStartID, [](BuffPacket& request) {
    const int64_t seconds = request.ReadUInt8() * MINUTE;
    if (meditation.quickeningsLeft > 0 && seconds <= secondsLeft() &&
        pay(purse.dragonCoins,
            FunctionConfig::getFunctionCost(GEnum::ESystemPrice::EXPSpeedAdd, 0, meditation.quickenings))) {
        --meditation.quickeningsLeft;
        ++meditation.quickenings;
        meditation.fullAt -= seconds;
    }
    Replies all = household.tell();
    all.add(meditationToday());
    return all;
});

const Prepared drawing(kPracticeDrawEXPID, [](BuffPacket&) {
    Replies all = household.teach(experience());
    meditation.fullAt = engine::clock::deviceSeconds() + FULL;
    all.add(meditationToday());
    return all;
});

} // namespace

static Meditation startingMeditation() { return {.fullAt = engine::clock::deviceSeconds() + FULL - 2 * HOUR}; }

Replies meditationToday() {
    return {dailyLimit(GEnum::EFunctionConfig::EXPSpeed, meditation.quickeningsLeft, meditation.quickenings),
            Reply(kPracticeDetailID).u32(experience()).u32(secondsLeft()).u32(FULL)};
}

static const EachLogin afresh([](const PlayerData&) { meditation = startingMeditation(); }, meditationToday);

} // namespace localserver
