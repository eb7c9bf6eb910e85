// The altar's eight pillars as the server last told of them, and the rules by which the screens predict it: what can be
// done next, what it costs and what it brings. Pillars count from 1.
#pragma once

#include "base/common/playerInfo.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace altarData {

constexpr int64_t PILLARS = 8, TOP_LEVEL = 2, TOP_QUALITY = 4, MOST_CRYSTALS = 8;
constexpr int64_t TOP_QUALITY_COST = 100; // also of each pillar of a batch

enum SummonType : int64_t { Idle, Exp, Gold };

struct PillarRecord {
    int64_t pillarLevel = 0;
    int64_t time = 0; // when it has cooled down, on the server's clock
    int64_t summonType = Idle;
    int64_t summonQuality = 0;
    int64_t partnerId = 0; // whom it was summoned for, and his level then
    int64_t partnerLevel = 0;
};

void receiveAltarData(BuffPacket& packet);
void receiveQuality(BuffPacket& packet);

// --- The pillars
const PillarRecord* getPillar(int64_t pillar); // none while it is locked
bool canPillarSummon(int64_t pillar);
int64_t getRemainTime(int64_t pillar);         // seconds until it has cooled down
std::optional<int64_t> getFirstLockedPillar(); // the next to be opened
std::optional<int64_t> getUpgradeIndex();      // the next to be raised
std::optional<int64_t> getFirstAvailablePillar();
bool hasPillarCanSummonOrAllOpenedPillarsCoolDown(); // otherwise there are summons to be picked, and nothing else
std::vector<int64_t> getBatchSummonPillars(int64_t type);
std::vector<int64_t> getSummonedPillars(); // to be picked
int64_t getOpenedPillarsNum();
int64_t getPillarCanUseNum(); // that can summon now
int64_t getSummonedOrCoolDownPillarsNum();

// --- What a summon brings
int64_t getQuality(int64_t type); // of the next one
double getSummonGainValue(int64_t type, int64_t pillar, int64_t partnerLevel, int64_t quality,
                          bool withEventBonus = false);
// The same by its parts; the level is the main role's for experience, the partner's for gold.
double gainOf(int64_t type, int64_t level, int64_t quality, int64_t pillarLevel, bool withEventBonus = false);
std::vector<PartnerRecord> getSummonPartners(int64_t type); // for whom it can be done
// Nobody may learn more than the main role: with what he will have of summons that are not picked yet.
bool canPartnerSummon(const std::vector<int64_t>& pillars, const PartnerRecord& partner, int64_t quality);
bool learn(PartnerRecord& partner, double exp); // whether he has risen
bool getIsChristmasActivity();                  // adds to what the highest pillars bring, and dresses the altar up
int64_t eventBonus(int64_t quality);            // per cent

// --- Prices, in dragon coins
int64_t getOpenPillarCost(int64_t pillar);
int64_t getUpgradePillarCost(int64_t pillar, int64_t level); // from that level on
int64_t getReduceCoolDownTimeCost(int64_t seconds);
int64_t getRefreshQualityCost();
int64_t getBuyDragonCrystalCost();
int64_t getBuyDragonCrystalRemainCount(); // today
bool hasBuyDragonCrystalRemainCount();

std::string transformSecondToString(int64_t seconds); // "01:02:05"

} // namespace altarData
