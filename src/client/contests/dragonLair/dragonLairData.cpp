#include "client/contests/dragonLair/dragonLairData.h"

#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"

#include <algorithm>

namespace dragonLairData {

namespace {

struct State {
    std::vector<Climber> ranking;
    std::string spoils;
} state;
const ForgetsPlayer forgets([] { state = {}; });

} // namespace

// --- The floors

int64_t getCurrOpenMax() { return std::ssize(commonData::getDragonLairData()); }
int64_t lairs() { return getCurrOpenMax() / LAIR_FLOORS; }
int64_t lairOf(int64_t floor) { return (floor - 1) / LAIR_FLOORS + 1; }
int64_t firstFloor(int64_t lair) { return (lair - 1) * LAIR_FLOORS + 1; }
int64_t placeInLair(int64_t floor) { return (floor - 1) % LAIR_FLOORS + 1; }
const commonData::DragonLair* floorRecord(int64_t floor) { return recordOf(commonData::getDragonLairData(), floor); }

std::string getLairTypeName(int64_t floor) {
    switch (lairOf(floor)) {
    case 1:
        return text("DragonLair_RedDragon");
    case 2:
        return text("DragonLair_GreenDragon");
    case 3:
        return text("DragonLair_BuleDragon");
    case 4:
        return text("DragonLair_KingDragon");
    case 5:
        return text("DragonLair_BlackDragon");
    case 6:
        return text("DragonLair_BoneDragon");
    default:
        return "";
    }
}

OpenFactor getOpenFactor(int64_t lair) {
    enum Condition : int64_t { RecordAndLevel = 0, Instances = 2 };
    constexpr int64_t LAST_INSTANCE = 98;
    const auto* first = floorRecord(firstFloor(lair));
    if (!first || lair > lairs())
        return {};
    if (first->kaiqitiaojian == RecordAndLevel)
        return {highestFloor() >= firstFloor(lair) - 1, playerInfo::getExpLevel() >= first->value};
    const bool isOpen = first->kaiqitiaojian == Instances && playerInfo::getNormalInstance() >= LAST_INSTANCE;
    return {isOpen, isOpen};
}

// --- The player

int64_t highestFloor() { return std::clamp<int64_t>(playerInfo::getHighestRecord(), 0, getCurrOpenMax()); }
int64_t currentFloor() { return std::clamp<int64_t>(playerInfo::getTodayRecord() + 1, 1, getCurrOpenMax()); }
bool canSweep(int64_t floor) { return floor <= highestFloor() && floor != getCurrOpenMax(); }
bool isLastClosed() { return highestFloor() == getCurrOpenMax() && currentFloor() == getCurrOpenMax(); }

int64_t dailyCrystals() {
    constexpr int64_t FOR_EACH = 10;
    return (lairOf(std::min(highestFloor() + 1, getCurrOpenMax())) - 1) * FOR_EACH;
}

const std::vector<Climber>& getRankingArr() { return state.ranking; }
void setRankingArr(std::vector<Climber> climbers) { state.ranking = std::move(climbers); }
const std::string& getSpoilsArr() { return state.spoils; }
void setSpoilsArr(std::string spoils) { state.spoils = std::move(spoils); }

} // namespace dragonLairData
