// The life tree: its level, the fruits and guardians of today, and what the server hears of them.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>

using native::BuffPacket;

namespace lifeTreeData {

constexpr int64_t FRUITS = 5;                                    // that it bears in a day
constexpr int64_t FIRST_LEVEL = 75, TOP_LEVEL = 120, LEVELS = 5; // it rises by five at once

int64_t getLifeTreeLv();
int64_t getLifeTreeExp(int64_t level); // that a fruit brings
int64_t getNextLifeTreeExp(int64_t level);
int64_t getFruitNum();  // left today
int64_t getSummonNum(); // guardians that stand by the tree; none before the day's first fruit

void sendPick(); // a battle follows
void sendSummon();
void receiveLifeTreeLv(BuffPacket& packet);

} // namespace lifeTreeData
