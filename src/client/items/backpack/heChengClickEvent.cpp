#include "client/items/backpack/heChengClickEvent.h"

#include "base/common/SoundPlay.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "base/kit/later.h"
#include "base/net/ItemsRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "base/net/sendOnce.h"
#include "base/staticData/configTables.h"
#include "client/items/backpack/gameGoodsItem.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/model/packAlert.h"

namespace heChengClickEvent {

namespace {

bool isPill(const Compound& compound) {
    return packData::getGoodTemple(compound.scrollTempleId)->categoryId == packData::ECategory::PillRecipe;
}
int64_t equipmentOf(const Compound& compound) {
    if (compound.wornId)
        return compound.wornId;
    return isPill(compound) ? 0 : packData::getJuanZhouEquipmentInfo(compound.scrollTempleId);
}

Weak<ModalWindow> panel;

} // namespace

void sendHeChengPack(const Compound& compound, bool pays) {
    if (isAwaited(NetPacketID::kCompoundID)) // the panel stays: this one is still to be made
        return;
    closeCompoundPanel();
    if (!packData::getPackItem(compound.scrollId) && !packData::getStorageItem(compound.scrollId)) {
        showMessage(text("CompoundWindow_Gone"));
        return;
    }
    sendOnce(NetPacketID::kCompoundID, [&] {
        ItemsRequestHandler::SendCompoundPacket(compound.scrollId, compound.scrollTempleId, equipmentOf(compound),
                                                pays);
    });
    if (compound.wornId)
        packReceive::updateCombatVal();
}

void askToPay(const Compound& compound, Node& owner) {
    if (isAwaited(NetPacketID::kCompoundID)) // the piece is about to change, and the price with it
        return;
    int64_t price = compound.wornId ? packData::getQueShaoCaiLiaoPrice2(compound.scrollTempleId)
                                    : packData::getQueShaoCaiLiaoPrice(compound.scrollTempleId);
    if (playerInfo::getLongBi() < price) {
        DG_NotEnoughWindow(text("Common_tipLongBiNoEnough"));
        return;
    }
    showMessage(format(text("CompoundWindow_XiaoHaoYuanBaoLiJiHeCheng"), price),
                {.owner = &owner, .confirm = [compound] {
                     SoundPlay::sceneSoundEffect(isPill(compound) ? 2 : 5);
                     sendHeChengPack(compound, true);
                 }});
}

bool canPayForMissing() {
    using GEnum::EFunctionId::AtOnceCombiningID_45_VIP4;
    return newFunction::judgePlayerFunction(AtOnceCombiningID_45_VIP4) &&
           commonData::getGuideConfigData(AtOnceCombiningID_45_VIP4, playerInfo::getVipInfo().vipLevel);
}

void findFuBen(int64_t instanceId, void (*leave)()) {
    constexpr double UNTIL_IT_STANDS = 0.1;
    later(UNTIL_IT_STANDS, leave);
    playerInfo::dispatchEvent(Event_FindInstance, instanceId);
}

namespace {

void find(const packData::MaterialEntry& material) {
    if (material.instanceId == 0) {
        showMessage(text("CompoundWindow_NoInstance"));
        return;
    }
    closeCompoundPanel();
    findFuBen(material.instanceId, rolePackLayer::popScene);
}

void open(const Compound& compound) {
    packAlert::alertClose();
    auto preview = packData::getHeChengInfo(compound.scrollTempleId, compound.wornId);
    if (!preview) {
        showMessage(text("CompoundWindow_Gone"));
        return;
    }
    closeCompoundPanel();
    panel = gameGoodsItem::createCompoundPanel(
        compound.scrollTempleId, *preview,
        {.compound = [compound] { sendHeChengPack(compound, false); },
         .compoundAtOnce = canPayForMissing() ? [compound] { askToPay(compound, *panel); } : std::function<void()>(),
         .find = find});
}

} // namespace

void juanZhouOpen(int64_t scrollItemId) {
    if (auto* scroll = packData::getPackItem(scrollItemId))
        open({.scrollId = scrollItemId, .scrollTempleId = scroll->wuPingTempleId});
}

void equipmentUp(int64_t wornItemId) {
    auto* worn = packData::isExistSelectedGoodId(wornItemId);
    if (!worn)
        return;
    auto scrolls = packData::getCanUpEquipment();
    if (auto owned = scrolls.find(worn->wuPingTempleId); owned != scrolls.end())
        open({.scrollId = owned->second.juanZhouWuPingTab.front(),
              .scrollTempleId = owned->second.juanZhouTempleId,
              .wornId = wornItemId});
}

void closeCompoundPanel() {
    if (panel)
        panel->close();
}

} // namespace heChengClickEvent
