#include "client/contests/altar/altarData.h"

#include "base/common/FunctionConfig.h"
#include "base/common/ServerTime.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/kit/entryChanged.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/period.h"
#include "base/kit/readList.h"
#include "base/lib/format.h"
#include "base/staticData/configTables.h"
#include "base/staticData/economyTables.h"

#include <algorithm>
#include <array>

namespace altarData {

namespace {

constexpr int64_t HOUR = 3600;

struct State {
    std::array<std::optional<PillarRecord>, PILLARS> pillars;
    bool isTold = false; // until then all pillars seem locked
    int64_t expQuality = 0, goldQuality = 0;
};
State state;
const ForgetsPlayer forgets([] { state = {}; });

struct Told {
    int64_t index = 0;
    PillarRecord record;
};
Told readPillar(BuffPacket& packet) {
    Told told{.index = packet.ReadUInt8()};
    told.record.pillarLevel = std::min(packet.ReadUInt8(), TOP_LEVEL);
    told.record.time = packet.ReadUInt32();
    told.record.summonType = packet.ReadUInt8();
    told.record.summonQuality = std::min(packet.ReadUInt8(), TOP_QUALITY);
    told.record.partnerId = packet.ReadUInt16();
    told.record.partnerLevel = packet.ReadUInt8();
    return told;
}

template <typename Test>
std::vector<int64_t> pillarsThat(Test test) {
    std::vector<int64_t> found;
    for (int64_t pillar = 1; pillar <= PILLARS; ++pillar)
        if (test(pillar))
            found.push_back(pillar);
    return found;
}
std::optional<int64_t> firstOf(const std::vector<int64_t>& pillars) {
    return pillars.empty() ? std::nullopt : std::optional(pillars.front());
}
int64_t countOf(const std::vector<int64_t>& pillars) { return static_cast<int64_t>(pillars.size()); }

bool isOpened(int64_t pillar) { return getPillar(pillar) != nullptr; }
bool holdsSummon(int64_t pillar) { return isOpened(pillar) && getPillar(pillar)->summonType != Idle; }

int64_t amountOf(const AmountsById& amounts, int64_t id) {
    const int64_t* amount = recordOf(amounts, id);
    return amount ? *amount : 0;
}

double more(double amount, int64_t percent) { return amount * static_cast<double>(100 + percent) / 100; }

} // namespace

void receiveAltarData(BuffPacket& packet) {
    const auto pillars = readList(packet, readPillar);
    state.isTold = true;
    for (const Told& told : pillars)
        if (told.index < PILLARS)
            state.pillars[static_cast<size_t>(told.index)] = told.record;
    entryChanged(GEnum::EFunctionId::AltarID_15);
}

void receiveQuality(BuffPacket& packet) {
    const int64_t exp = packet.ReadUInt8(), gold = packet.ReadUInt8();
    state.expQuality = std::min(exp, TOP_QUALITY);
    state.goldQuality = std::min(gold, TOP_QUALITY);
}

// --- The pillars

const PillarRecord* getPillar(int64_t pillar) {
    const auto& record = state.pillars.at(static_cast<size_t>(pillar - 1));
    return record ? &*record : nullptr;
}

int64_t getRemainTime(int64_t pillar) {
    return isOpened(pillar) ? std::max<int64_t>(0, getPillar(pillar)->time - ServerTime::getServerTime()) : 0;
}

bool canPillarSummon(int64_t pillar) { return isOpened(pillar) && !holdsSummon(pillar) && getRemainTime(pillar) == 0; }

std::optional<int64_t> getFirstLockedPillar() {
    return state.isTold ? firstOf(pillarsThat(std::not_fn(isOpened))) : std::nullopt;
}
std::optional<int64_t> getFirstAvailablePillar() { return firstOf(pillarsThat(canPillarSummon)); }

// They rise one after the other, all to the first level before the first one goes on.
std::optional<int64_t> getUpgradeIndex() {
    if (!state.isTold || getFirstLockedPillar())
        return std::nullopt;
    const int64_t first = getPillar(1)->pillarLevel;
    if (auto behind = firstOf(pillarsThat([=](int64_t pillar) { return getPillar(pillar)->pillarLevel < first; })))
        return behind;
    return first < TOP_LEVEL ? std::optional<int64_t>(1) : std::nullopt;
}

bool hasPillarCanSummonOrAllOpenedPillarsCoolDown() {
    return getFirstAvailablePillar() || getSummonedPillars().empty();
}

std::vector<int64_t> getBatchSummonPillars(int64_t type) {
    std::vector<int64_t> pillars = pillarsThat(canPillarSummon);
    const auto crystals = static_cast<size_t>(playerInfo::getHeroCrystalNum()); // each summon of gold costs one
    if (type == Gold && pillars.size() > crystals)
        pillars.resize(crystals);
    return pillars;
}

std::vector<int64_t> getSummonedPillars() { return pillarsThat(holdsSummon); }

int64_t getOpenedPillarsNum() { return countOf(pillarsThat(isOpened)); }
int64_t getPillarCanUseNum() { return countOf(pillarsThat(canPillarSummon)); }
int64_t getSummonedOrCoolDownPillarsNum() { return getOpenedPillarsNum() - getPillarCanUseNum(); }

// --- What a summon brings

int64_t getQuality(int64_t type) { return type == Gold ? state.goldQuality : state.expQuality; }

double gainOf(int64_t type, int64_t level, int64_t quality, int64_t pillarLevel, bool withEventBonus) {
    constexpr int64_t BAND = 10, GOLD_PER_LEVEL = 2000, PERCENT_PER_LEVEL = 20;
    constexpr int64_t GOLD[] = {5000, 20000, 40000, 80000, 270000};
    int64_t base = 0;
    if (type == Gold)
        base = level * GOLD_PER_LEVEL + GOLD[quality];
    else if (const auto* bands = recordOf(commonData::getAltarQualityExpData(), quality); type == Exp && bands)
        base = amountOf(*bands, level / BAND);
    const double gain = more(static_cast<double>(base), pillarLevel * PERCENT_PER_LEVEL);
    return withEventBonus && pillarLevel == TOP_LEVEL && getIsChristmasActivity() ? more(gain, eventBonus(quality))
                                                                                  : gain;
}

double getSummonGainValue(int64_t type, int64_t pillar, int64_t partnerLevel, int64_t quality, bool withEventBonus) {
    const int64_t pillarLevel = isOpened(pillar) ? getPillar(pillar)->pillarLevel : 0;
    return gainOf(type, type == Exp ? playerInfo::getExpLevel() : partnerLevel, quality, pillarLevel, withEventBonus);
}

int64_t eventBonus(int64_t quality) { return quality == TOP_QUALITY ? 80 : (quality + 1) * 10; }

std::vector<PartnerRecord> getSummonPartners(int64_t type) {
    std::vector<PartnerRecord> partners;
    for (auto& [id, partner] : playerInfo::getMainCharacter())
        if (partner.isInGroup && !partner.isMain && (type == Gold || partner.expLevel < playerInfo::getExpLevel()))
            partners.push_back(partner);
    return partners;
}

bool canPartnerSummon(const std::vector<int64_t>& pillars, const PartnerRecord& partner, int64_t quality) {
    const int64_t level = playerInfo::getExpLevel();
    if (partner.expLevel >= level)
        return false;
    const PartnerRecord* hero = playerInfo::getMainRoleInfo();
    int64_t room = (hero ? hero->templeExp : 0) - partner.templeExp;
    for (int64_t passed = partner.expLevel; passed < level; ++passed)
        room += amountOf(commonData::levelExpData(), passed);

    double pending = 0;
    for (int64_t pillar = 1; pillar <= PILLARS; ++pillar)
        if (std::find(pillars.begin(), pillars.end(), pillar) != pillars.end())
            pending += getSummonGainValue(Exp, pillar, partner.expLevel, quality, true);
        else if (const auto* held = getPillar(pillar);
                 held && held->summonType == Exp && held->partnerId == partner.templeId)
            pending += getSummonGainValue(Exp, pillar, held->partnerLevel, held->summonQuality, true);
    return pending <= static_cast<double>(room);
}

bool learn(PartnerRecord& partner, double exp) {
    const int64_t before = partner.expLevel;
    partner.templeExp += static_cast<int64_t>(exp);
    const auto& levels = commonData::levelExpData();
    for (const int64_t* needed; (needed = recordOf(levels, partner.expLevel)) && partner.templeExp >= *needed;) {
        partner.templeExp -= *needed;
        ++partner.expLevel;
    }
    return partner.expLevel > before;
}

bool getIsChristmasActivity() {
    constexpr int64_t HOLIDAYS = 71;
    const auto* event = commonData::getEventInfo(HOLIDAYS);
    return event && Period::ofDates(event->dateFrom, event->dateTo).holds(ServerTime::getZoneTime());
}

// --- Prices

int64_t getOpenPillarCost(int64_t pillar) {
    constexpr std::array<int64_t, PILLARS> COSTS{0, 50, 50, 100, 100, 200, 200, 400};
    return COSTS.at(static_cast<size_t>(pillar - 1));
}

int64_t getUpgradePillarCost(int64_t pillar, int64_t level) {
    return level == 0 ? 100 + pillar * 100 : 800 + pillar * 200;
}

int64_t getReduceCoolDownTimeCost(int64_t seconds) {
    constexpr int64_t COST_PER_HOUR = 20;
    return (seconds + HOUR - 1) / HOUR * COST_PER_HOUR;
}

int64_t getRefreshQualityCost() {
    constexpr int64_t MOST = 20;
    return std::clamp<int64_t>(
        FunctionConfig::getFunctionCost(GEnum::ESystemPrice::AltarRefresh, GEnum::EFunctionConfig::FreshPlant), 0,
        MOST);
}

int64_t getBuyDragonCrystalCost() {
    return std::max<int64_t>(0, FunctionConfig::getFunctionCost(GEnum::ESystemPrice::AltarBuyDragonCrystal,
                                                                GEnum::EFunctionConfig::BuyDragonCrystal));
}

int64_t getBuyDragonCrystalRemainCount() {
    return FunctionConfig::getRemainCount(GEnum::EFunctionConfig::BuyDragonCrystal);
}

// Who has bought none today can always buy one.
bool hasBuyDragonCrystalRemainCount() {
    return getBuyDragonCrystalRemainCount() > 0 ||
           FunctionConfig::getHandUsedCount(GEnum::EFunctionConfig::BuyDragonCrystal) == 0;
}

std::string transformSecondToString(int64_t seconds) {
    constexpr int64_t MINUTE = 60;
    return format("%02d:%02d:%02d", seconds / HOUR, seconds % HOUR / MINUTE, seconds % MINUTE);
}

} // namespace altarData
