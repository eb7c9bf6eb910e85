#include "client/items/storage/storageData.h"

#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/storage/storageWindow.h"

#include <algorithm>

namespace storageData {

bool isStorageOpen() { return newFunction::judgePlayerFunction(GEnum::EFunctionId::StorageID_18); }
int64_t getStorageCapacity() { return playerInfo::getRoleStorageCapacity(); }

// Ten slots cost ever more, those after them all the same.
int64_t priceOfSlots(int64_t first, int64_t last) {
    constexpr int64_t SLOT_PRICE = 46, LAST_FREE = 27, LAST_RISING = 37;
    auto* price = commonData::getSystemPriceInfo(SLOT_PRICE);
    int64_t total = 0;
    for (int64_t slot = first; price && slot <= last; ++slot)
        total += slot > LAST_RISING ? price->zengzhangshangxian : std::max<int64_t>(0, slot - LAST_FREE) * price->value;
    return total;
}

std::optional<packData::GoodTipData> getWuPingInfo(int64_t itemId) {
    auto* packed = packData::getPackItem(itemId);
    auto* item = packed ? packed : packData::getStorageItem(itemId);
    auto tip = item ? packData::getGoodInfo(*packData::getGoodTemple(item->wuPingTempleId), *item) : std::nullopt;
    if (!tip)
        return tip;
    if (packed)
        tip->buttonTab = {{text("StorageWindow_CunRu"), [=] { storageWindow::clickCunRu(itemId); }},
                          {text("PackWindow_tipMenuName6"), [=] { rolePackLayer::goodDiuQiTiXing(itemId); }}};
    else
        tip->buttonTab = {{text("StorageWindow_Quchu"), [=] { storageWindow::clickQuChu(itemId); }}};
    return tip;
}

} // namespace storageData
