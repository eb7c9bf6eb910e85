// How far the player has taken each way to become stronger, and the ranking of all players by combat power.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <string>
#include <vector>

using native::BuffPacket;
namespace petData {
struct PetRecord;
}

namespace fightingData {

// --- Progress (fightingData_progress.cpp)
struct GrowthProgressRow {
    int64_t id = 0; // of GEnum::EFunctionId
    bool isVisible = false;
    int64_t progress = 0; // per cent
    std::string text, linkLabel;
};
std::vector<GrowthProgressRow> getAllProgress(); // all of them, also those that the player has not opened

int64_t numFormat(double ratio);                      // per cent, 100 at most
int64_t getNextLevelNeedStarCount(int64_t wingLevel); // all stars up to the next level

// --- The ranking
struct CombatPowerRankEntry {
    int64_t ranking = 0;
    int64_t playerId = 0;
    std::string playerName;
    int64_t playerLevel = 0;
    int64_t zhanDouLi = 0; // combat power
    std::string guildName;
};
struct CombatPowerRanking {
    int64_t myRanking = 0; // 0: none
    std::vector<CombatPowerRankEntry> infoTab;
};
const CombatPowerRanking& getRankingData();

// --- What the server says. The window asks for the first three.
void receiveRankData(BuffPacket& packet);
void receivePetUpdate(BuffPacket& packet);
void receivewingUpdate(BuffPacket& packet);
void receiveTrainingData(BuffPacket& packet);
void receiveHoroscopData(BuffPacket& packet);

struct WingProgressRecord {
    int64_t u2WingLvl = 0, u2StarNumber = 0;
};
const WingProgressRecord& getWingData(); // as last told, empty before
const petData::PetRecord& getPetData();

} // namespace fightingData
