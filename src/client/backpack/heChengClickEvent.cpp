#include "client/backpack/heChengClickEvent.h"

#include "base/common/SoundPlay.h"
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "base/kit/later.h"
#include "base/net/ItemsRequestHandler.h"
#include "base/staticData/configTables.h"
#include "client/backpack/gameGoodsItem.h"
#include "client/backpack/packAlert.h"
#include "client/backpack/packReceive.h"
#include "client/backpack/rolePackLayer.h"
#include "client/instance/InstanceHeroWindow.h"
#include "client/instance/InstanceWindow.h"
#include "client/instance/instanceData.h"

namespace heChengClickEvent {

namespace {

constexpr int64_t FIRST_HEROIC = 2000; // instance

struct Compound {
    int64_t scrollId = 0, scrollTempleId = 0;
    int64_t wornId = 0; // that it improves; 0 when it lies in the bag, or for a pill
    bool isPill() const {
        return packData::getGoodTemple(scrollTempleId)->categoryId == packData::ECategory::PillRecipe;
    }
    int64_t equipment() const {
        return wornId ? wornId : isPill() ? 0 : packData::getJuanZhouEquipmentInfo(scrollTempleId);
    }
};

Weak<ModalWindow> panel;

void sendHeChengPack(const Compound& compound, bool pays) {
    closeCompoundPanel();
    if (!packData::getPackItem(compound.scrollId) && !packData::getStorageItem(compound.scrollId)) {
        showMessage(text("CompoundWindow_Gone"));
        return;
    }
    ItemsRequestHandler::SendCompoundPacket(compound.scrollId, compound.scrollTempleId, compound.equipment(), pays);
    if (compound.wornId)
        packReceive::updateCombatVal();
}

void payAndCompound(const Compound& compound) {
    int64_t price = compound.wornId ? packData::getQueShaoCaiLiaoPrice2(compound.scrollTempleId)
                                    : packData::getQueShaoCaiLiaoPrice(compound.scrollTempleId);
    if (playerInfo::getLongBi() < price) {
        DG_NotEnoughWindow(text("Common_tipLongBiNoEnough"));
        return;
    }
    showMessage(format(text("CompoundWindow_XiaoHaoYuanBaoLiJiHeCheng"), price),
                {.owner = panel.get(), .confirm = [compound] {
                     SoundPlay::sceneSoundEffect(compound.isPill() ? 2 : 5);
                     sendHeChengPack(compound, true);
                 }});
}

bool canPayForMissing() {
    using GEnum::EFunctionId::AtOnceCombiningID_45_VIP4;
    return newFunction::judgePlayerFunction(AtOnceCombiningID_45_VIP4) &&
           commonData::getGuideConfigData(AtOnceCombiningID_45_VIP4, playerInfo::getVipInfo().vipLevel);
}

// To the instance that drops it. The bag follows once the new window is there.
void findFuBen(const packData::MaterialEntry& material) {
    if (material.instanceId == 0) {
        showMessage(text("CompoundWindow_NoInstance"));
        return;
    }
    closeCompoundPanel();
    later(0.1, rolePackLayer::popScene);
    if (material.instanceId >= FIRST_HEROIC)
        InstanceHeroWindow::FindGoodInstance(material.instanceId);
    else
        InstanceWindow::FindGoodInstance(material.instanceId);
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
         .compoundAtOnce = canPayForMissing() ? [compound] { payAndCompound(compound); } : std::function<void()>(),
         .find = findFuBen});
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
