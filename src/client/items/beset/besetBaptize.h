// The reforging of one crystal: its free bars get new values, locked ones stay as they are.
#pragma once

#include "base/lib/Common.h"
#include "base/staticData/growthTables.h"
#include "client/items/beset/besetData.h"

namespace besetBaptize {

void createBaptizeWindow(Node& scene, int64_t playerCrystalId); // over the scene, and gone with it

// How good a value is, among those that the crystal can have.
struct Range {
    Color3 color = ccWHITE;
    int64_t lowest = 0, highest = 0;
};
Range getMinMaxColor(const besetData::CrystalProperty& bar, int64_t crystalId);
std::string describe(const besetData::CrystalProperty& bar); // "Serangan Fizikal +40"

// Of one reforging: gold, and shards or dragon coins.
const commonData::ReforgingPrice& getPriceTab(const besetData::PropertyTab& bars);
int64_t freeReforgings(); // left today

} // namespace besetBaptize
