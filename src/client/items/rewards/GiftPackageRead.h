// What a gift package gives the player: points, and the items that are meant for every career or for his.
#pragma once

#include "base/kit/itemCell.h"

namespace GiftPackageRead {

struct GiftPackageEntry {
    int64_t wuPingId = 0; // of the item, or the kind of points
    int64_t iconId = 0;
    std::string goodName;
    std::string goodCount;      // as it is shown
    std::optional<int64_t> val; // of points
};
std::vector<GiftPackageEntry> getGiftPackageWuPing(int64_t packageId); // the highest id first
GiftPackageEntry itemEntry(int64_t templateId, int64_t count);

Ref<ItemCell> createCell(const GiftPackageEntry& entry); // a tap tells more

} // namespace GiftPackageRead
