/*
 * Collects the contents of a gift package into one map, first the items and then the points, and
 * returns them as a list. The map's key decides both the order and which entry wins: a later one
 * replaces an earlier one with the same number, and amounts are not added up.
 */
#include "client/items/rewards/GiftPackageRead.h"

#include "base/common/playerInfo.h"
#include "base/staticData/commonData.h"

namespace GiftPackageRead {

std::vector<Reward> getGiftPackageWuPing(int64_t packageId) {
    std::map<int64_t, Reward, std::greater<>> rewards; // by the number of the item, or of the points
    auto give = [&](const commonData::GiftContent& row) {
        rewards[row.lowerItemId] = itemReward(row.lowerItemId, row.goodCount);
    };
    const auto* self = commonData::getRoleInfo(playerInfo::getPlayerTempID());
    const commonData::GiftContent* ofCareer = nullptr; // the last row of several
    if (const auto* rows = commonData::getGiftPackageContentData(packageId))
        for (const auto* row : *rows) {
            if (!row->classId)
                give(*row);
            else if (self && *row->classId == self->zhiYeID)
                ofCareer = row;
        }
    // Given after the loop, so it replaces a general row for the same item wherever it stood.
    if (ofCareer)
        give(*ofCareer);
    if (const auto* rows = commonData::getGiftPackagePointData(packageId))
        for (const auto* row : *rows)
            rewards[row->pointId] = amountOf(row->pointId, row->val);
    std::vector<Reward> all;
    for (auto& [id, reward] : rewards)
        all.push_back(reward);
    return all;
}

} // namespace GiftPackageRead
