// The warehouse: whether it is open, what more room costs, and what an item's tip offers there.
#pragma once

#include "client/items/model/packData_tips.h"

namespace storageData {

bool isStorageOpen();
int64_t getStorageCapacity();
int64_t priceOfSlots(int64_t first, int64_t last);                  // both count from 1
std::optional<packData::GoodTipData> getWuPingInfo(int64_t itemId); // lying here or in the pack

} // namespace storageData
