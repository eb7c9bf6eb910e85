// Ten reforgings of one crystal at once, of which the player saves the one that he likes best.
#pragma once

#include "client/items/beset/besetData.h"

namespace engine {
class Node;
}

namespace besetBatchBaptize {

void createBatchBaptizeWindow(engine::Node& scene, int64_t playerCrystalId); // over the scene, and gone with it
bool isUndecided(); // he has paid for results that are told only once, and saved none yet

struct Price {
    int64_t shards = 0, dragonCoins = 0, gold = 0;
    bool operator==(const Price&) const = default;
};
Price countPrice(const besetData::PropertyTab& bars); // shards as far as they reach, then dragon coins

} // namespace besetBatchBaptize
