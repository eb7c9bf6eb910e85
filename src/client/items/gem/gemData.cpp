#include "client/items/gem/gemData.h"

#include "base/common/Event.h"
#include "base/kit/forgetPlayer.h"
#include "base/staticData/itemTables.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/items/model/packData.h"

namespace gemData {

namespace {

std::vector<GemBagEntry> backpack;
const ForgetsPlayer forgets([] { backpack.clear(); });

} // namespace

const std::vector<GemBagEntry>& getBackpackData() { return backpack; }

void setBackpackData(std::vector<GemBagEntry> gems) {
    backpack = std::move(gems);
    playerInfo::dispatchEvent(Event::Event_Gems);
}

const GoodRecord* getPiece(int64_t itemId) {
    auto* worn = equipStrengthenLayer::getRoleEquipmentList(itemId);
    return worn ? worn : packData::getPackItem(itemId);
}

std::string pictureOf(const GoodRecord& piece) {
    auto* equipment = commonData::getEquimentInfo(piece.wuPingTempleId);
    return iconOf(equipment && piece.enchantingLevel > 0 ? equipment->enchantImageId : piece.wuPingTempleId);
}

ItemLook grooveLook(const GoodRecord::Socket& groove) {
    auto* gem = groove.status == EGroove::Filled ? commonData::getGoodInfo(groove.gemTempletID) : nullptr;
    if (gem)
        return {.icon = iconOf(gem->iconId), .border = gem->border};
    return {.icon = groove.status == EGroove::Locked ? "ui/gem/lock.png" : "ui/gem/danyunge.png"};
}

const std::array<Color3, 6>& getQualityColorData() {
    static constexpr std::array<Color3, 6> COLORS{
        {ccWHITE, {0, 255, 0}, {2, 134, 235}, {211, 3, 252}, {245, 234, 18}, {255, 0, 0}}};
    return COLORS;
}

} // namespace gemData
