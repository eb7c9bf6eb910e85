#include "localserver/answers/altar.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "client/contests/altar/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/player.h"

#include <algorithm>
#include <numeric>

namespace localserver {

using namespace NetPacketID;
using altarData::Exp, altarData::Gold, altarData::Idle, altarData::PILLARS, altarData::PillarRecord,
    altarData::TOP_LEVEL, altarData::TOP_QUALITY, altarData::TOP_QUALITY_COST;
using GEnum::EFunctionConfig::BuyDragonCrystal;

namespace {

using Indexes = std::vector<size_t>;

Indexes allPillars() {
    Indexes all(altar.pillars.size());
    std::iota(all.begin(), all.end(), 0);
    return all;
}

Reply status(const Indexes& indexes) {
    Reply reply(kAltarRefreshStatusID);
    reply.u8(static_cast<int64_t>(indexes.size()));
    for (size_t index : indexes) {
        const PillarRecord& pillar = altar.pillars[index];
        reply.u8(static_cast<int64_t>(index))
            .u8(pillar.pillarLevel)
            .u32(pillar.time)
            .u8(pillar.summonType)
            .u8(pillar.summonQuality)
            .u16(pillar.partnerId)
            .u8(pillar.partnerLevel);
    }
    return reply;
}
Reply qualities() { return Reply(kAltarGetQualityID).u8(altar.qualities[Exp]).u8(altar.qualities[Gold]); }
Reply crystals() { return Reply(kUpdatePlayerFragonCrystalID).u8(altar.crystals); }

bool isFree(size_t index) {
    return index < altar.pillars.size() && altar.pillars[index].summonType == Idle &&
           altar.pillars[index].time <= engine::clock::deviceSeconds();
}

int64_t nextQuality() {
    constexpr int64_t OUTCOMES[] = {1, 0, 1, 0, 1, 2, 0};
    static size_t next = 0;
    return OUTCOMES[next++ % std::size(OUTCOMES)];
}

bool summon(size_t index, int64_t type, int64_t partner, int64_t quality) {
    const auto hero = household.heroes.find(partner);
    if (!isFree(index) || (type != Exp && type != Gold) || hero == household.heroes.end() ||
        (type == Gold && !pay(altar.crystals, 1)))
        return false;
    PillarRecord& pillar = altar.pillars[index];
    pillar = {.pillarLevel = pillar.pillarLevel,
              .summonType = type,
              .summonQuality = quality,
              .partnerId = partner,
              .partnerLevel = hero->second.level};
    return true;
}

const Prepared asking(kAltarRefreshStatusID, [](BuffPacket&) { return Replies{qualities(), status(allPillars())}; });

const Prepared summoning(kAltarSummonID, [](BuffPacket& request) {
    const auto index = static_cast<size_t>(request.ReadUInt8());
    const int64_t type = request.ReadUInt8(), partner = request.ReadUInt16();
    if (!summon(index, type, partner, altar.qualities[type == Gold ? Gold : Exp]))
        return Replies{};
    altar.qualities[type] = nextQuality();
    return Replies{crystals(), qualities(), status({index})};
});

const Prepared summoningEverywhere(kAltarBatchSummonID, [](BuffPacket& request) {
    const int64_t type = request.ReadUInt8(), partner = request.ReadUInt16();
    Indexes summoned;
    for (size_t index : allPillars())
        if (purse.dragonCoins >= TOP_QUALITY_COST && summon(index, type, partner, TOP_QUALITY)) {
            purse.dragonCoins -= TOP_QUALITY_COST;
            summoned.push_back(index);
        }
    Replies all = household.tell(crystals());
    all.push_back(status(summoned));
    return all;
});

// A pillar that has taught somebody rests for a while.
const Prepared picking(kAltarPickID, [](BuffPacket& request) {
    constexpr int64_t REST = 5400;
    const auto index = static_cast<size_t>(request.ReadUInt8());
    if (index >= altar.pillars.size() || altar.pillars[index].summonType == Idle)
        return Replies{};
    PillarRecord& pillar = altar.pillars[index];
    const int64_t type = std::exchange(pillar.summonType, Idle);
    const auto gain = static_cast<int64_t>(altarData::gainOf(type, type == Exp ? playerLevel() : pillar.partnerLevel,
                                                             pillar.summonQuality, pillar.pillarLevel, true));
    if (type == Gold) {
        purse.gold += gain;
        return household.tell(status({index}));
    }
    pillar.time = engine::clock::deviceSeconds() + REST;
    household.news.push_back(household.teach(pillar.partnerId, gain));
    return household.tell(status({index}));
});

const Prepared refreshing(kAltarRefreshQualityID, [](BuffPacket& request) {
    constexpr int64_t MOST = 20;
    const int64_t type = request.ReadUInt8() == Gold ? Gold : Exp;
    const bool toTop = request.ReadUInt8() == 1;
    const int64_t price =
        toTop ? TOP_QUALITY_COST
              : std::min(FunctionConfig::getFunctionCost(GEnum::ESystemPrice::AltarRefresh, 0, altar.refreshed), MOST);
    if (altar.qualities[type] == TOP_QUALITY || !pay(purse.dragonCoins, price))
        return Replies{};
    altar.refreshed += toTop ? 0 : 1;
    altar.qualities[type] = toTop ? TOP_QUALITY : altar.qualities[type] + 1;
    Replies all = altarToday();
    all.add(household.tell(qualities()));
    return all;
});

const Prepared opening(kAltarOpenPillarID, [](BuffPacket&) {
    const auto number = static_cast<int64_t>(altar.pillars.size()) + 1;
    if (number > PILLARS || !pay(purse.dragonCoins, altarData::getOpenPillarCost(number)))
        return Replies{};
    altar.pillars.emplace_back();
    return household.tell(status({altar.pillars.size() - 1}));
});

const Prepared raising(kAltarUpgradePillarID, [](BuffPacket&) {
    const auto next = std::min_element(altar.pillars.begin(), altar.pillars.end(),
                                       [](auto& left, auto& right) { return left.pillarLevel < right.pillarLevel; });
    const auto index = static_cast<size_t>(next - altar.pillars.begin());
    if (altar.pillars.size() < PILLARS || next->pillarLevel == TOP_LEVEL || !isFree(index) ||
        !pay(purse.dragonCoins, altarData::getUpgradePillarCost(static_cast<int64_t>(index) + 1, next->pillarLevel)))
        return Replies{};
    ++next->pillarLevel;
    return household.tell(status({index}));
});

const Prepared hurrying(kAltarReduceCoolDownTimeID, [](BuffPacket& request) {
    const auto index = static_cast<size_t>(request.ReadUInt8());
    const int64_t now = engine::clock::deviceSeconds();
    if (index >= altar.pillars.size() || altar.pillars[index].time <= now ||
        !pay(purse.dragonCoins, altarData::getReduceCoolDownTimeCost(altar.pillars[index].time - now)))
        return Replies{};
    altar.pillars[index].time = 0;
    return household.tell(status({index}));
});

const Prepared buying(kAltarBuyDragonCrystalID, [](BuffPacket&) {
    if (timesLeft(BuyDragonCrystal, altar.crystalsBought) <= 0 || altar.crystals >= altarData::MOST_CRYSTALS ||
        !pay(purse.dragonCoins,
             FunctionConfig::getFunctionCost(GEnum::ESystemPrice::AltarBuyDragonCrystal, 0, altar.crystalsBought)))
        return Replies{};
    ++altar.crystals;
    ++altar.crystalsBought;
    Replies all = altarToday();
    all.add(household.tell(crystals()));
    return all;
});

} // namespace

static Altar startingAltar(int64_t playerLevel) {
    constexpr int64_t FIRST = 24, FAR = 70, HALF_AN_HOUR = 1800;
    if (playerLevel < FIRST)
        return {};
    Altar start;
    start.pillars.resize(playerLevel < FAR ? 3 : PILLARS);
    for (size_t index = 0; playerLevel >= FAR && index < start.pillars.size(); ++index)
        start.pillars[index].pillarLevel = index < 5 ? 2 : 1;
    start.pillars[1] = {.pillarLevel = start.pillars[1].pillarLevel,
                        .summonType = Exp,
                        .summonQuality = 2,
                        .partnerId = COMPANION,
                        .partnerLevel = playerLevel - 3};
    start.pillars[2].time = engine::clock::deviceSeconds() + HALF_AN_HOUR;
    return start;
}

Replies altarToday() {
    constexpr int64_t REFRESHES = 5;
    return {dailyLimit(GEnum::EFunctionConfig::FreshPlant, std::max<int64_t>(0, REFRESHES - altar.refreshed),
                       altar.refreshed),
            dailyLimit(BuyDragonCrystal, altar.crystalsBought)};
}

static const EachLogin afresh([](const PlayerData& player) { altar = startingAltar(player.level); }, altarToday);

} // namespace localserver
