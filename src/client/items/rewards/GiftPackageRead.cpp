#include "client/items/rewards/GiftPackageRead.h"

#include "base/common/GameString.h"
#include "base/common/UtilityFunction.h"
#include "base/common/playerInfo.h"
#include "base/staticData/commonData.h"
#include "client/items/backpack/packAlert.h"
#include "client/items/rewards/treasureData_rewards.h"

namespace GiftPackageRead {

namespace {

constexpr int64_t BONUS_COINS = 11; // points that look like dragon coins and are not counted

void explain(const GiftPackageEntry& entry, Node& tapped) {
    if (entry.val)
        packAlert::simpleAlert(format("%d %s", *entry.val, entry.goodName), tapped, packAlert::getWordPos(tapped));
    else if (auto tip = treasureData::getGoodInfo(entry.wuPingId, 1))
        packAlert::showTip(*tip, tapped);
}

} // namespace

GiftPackageEntry itemEntry(int64_t templateId, int64_t count) {
    const auto* good = packData::getGoodTemple(templateId);
    return {.wuPingId = templateId,
            .iconId = good ? good->iconId : 0,
            .goodName = good ? good->goodName : "",
            .goodCount = std::to_string(count)};
}

std::vector<GiftPackageEntry> getGiftPackageWuPing(int64_t packageId) {
    std::map<int64_t, GiftPackageEntry, std::greater<>> entries;
    auto give = [&](const commonData::GiftContent& row) {
        entries[row.lowerItemId] = itemEntry(row.lowerItemId, row.goodCount);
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
    if (ofCareer)
        give(*ofCareer);
    if (const auto* rows = commonData::getGiftPackagePointData(packageId))
        for (const auto* row : *rows)
            entries[row->pointId] = {.wuPingId = row->pointId,
                                     .iconId = row->pointId,
                                     .goodName = textList("GIFT_PACKAGE_TXT", row->pointId),
                                     .goodCount = UtilityFunction::numFormat(row->val),
                                     .val = row->val};
    std::vector<GiftPackageEntry> all;
    for (auto& [id, entry] : entries)
        all.push_back(std::move(entry));
    return all;
}

Ref<ItemCell> createCell(const GiftPackageEntry& entry) {
    constexpr int64_t DRAGON_COINS = 2;
    constexpr float MARGIN = 8;
    const bool isBonus = entry.iconId == BONUS_COINS;
    const auto* good = entry.val ? nullptr : packData::getGoodTemple(entry.wuPingId);
    auto cell =
        ItemCell::create({.icon = iconOf(isBonus ? DRAGON_COINS : entry.iconId), .border = good ? good->border : 0});
    if (!isBonus)
        cell->put(engine::Label::create(entry.goodCount, {.size = FONT_SMMM_SIZE, .outline = ccBLACK}),
                  {cell->width() - MARGIN, MARGIN}, {.anchor = {{1, 0}}, .z = 2});
    cell->setTapHandler([entry, &cell = *cell] { explain(entry, cell); });
    return cell;
}

} // namespace GiftPackageRead
