// The dragon lairs: floors that a player climbs alone, every day from the first one on, 25 to a lair. What he has once
// cleared can be swept.
#pragma once

#include "base/staticData/challengeTables.h"

#include <string>
#include <vector>

namespace dragonLairData {

constexpr int64_t LAIR_FLOORS = 25;

int64_t getCurrOpenMax(); // the highest floor that there is
int64_t lairs();
int64_t lairOf(int64_t floor);
int64_t firstFloor(int64_t lair);
int64_t placeInLair(int64_t floor);         // from 1 on
std::string getLairTypeName(int64_t floor); // of the lair that it belongs to, if that has a name
const commonData::DragonLair* floorRecord(int64_t floor);

// The record opens a lair to be looked at, the level to be fought in.
struct OpenFactor {
    bool record = false, level = false;
};
OpenFactor getOpenFactor(int64_t lair);

// --- Where the player stands
int64_t highestFloor(); // that he has ever cleared
int64_t currentFloor(); // that comes next today
bool canSweep(int64_t floor);
bool isLastClosed();     // today's next floor is the highest one, which is cleared only once
int64_t dailyCrystals(); // for the lairs behind him

// --- What the server has told
struct Climber {
    int64_t playerID = 0;
    std::string playerName;
    int64_t level = 0;
    int64_t item = 0; // his highest floor
};
const std::vector<Climber>& getRankingArr(); // the best first
void setRankingArr(std::vector<Climber> climbers);

const std::string& getSpoilsArr(); // of the last floor
void setSpoilsArr(std::string spoils);

} // namespace dragonLairData
