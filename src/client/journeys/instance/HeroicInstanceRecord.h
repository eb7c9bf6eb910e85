// Heroic instances: which the player has passed today, and how often he has refreshed each city. Only the server begins
// a new day.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <map>

using native::BuffPacket;

namespace HeroicInstanceRecord {

bool isHeroicInstancePassToday(int64_t id);
void setHeroicInstancePass(int64_t id); // today
const std::map<int64_t, bool>& getHeroicInstanceAllData();
int64_t getHeroicInstancePassCount(); // challenges that are still open today, where the player has come to

// --- Of a city, among those that he has passed before
bool isAllCityHeroicInstancesPassToday(int64_t cityId);
bool hasCityHeroicInstancePassToday(int64_t cityId);

int64_t getCityRefreshCount(int64_t cityId); // today
bool hasRemainRefreshCount(int64_t cityId);

// --- Messages
void receiveHeroicInstanceRecord(BuffPacket& packet);
void receiveCityRefreshRecord(BuffPacket& packet);

} // namespace HeroicInstanceRecord
