#include "client/journeys/instance/InstanceTotalDialog.h"

#include "base/common/GEnum.h"
#include "base/common/buffs.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/ui/UiButton.h"
#include "client/battle/fight/FightData.h"
#include "client/journeys/instance/HeroicInstanceRecord.h"
#include "client/journeys/instance/instanceData.h"

namespace InstanceTotalDialog {

namespace {

std::vector<Reward> allPrizes() {
    std::vector<Reward> prizes = chestPrizes();
    if (int64_t soul = FightResultData::getTotalSoul(); soul > 0)
        prizes.push_back(amountOf(Reward::Soul, soul));
    prizes.push_back(amountOf(Reward::Insight, instanceData::getSettlement().andergo));
    return prizes;
}

} // namespace

std::vector<Reward> chestPrizes() {
    const instanceData::Chest& chest = instanceData::getBaoXiang();
    std::vector<Reward> prizes = coinPrizes(chest.copper, chest.dragonCoins);
    for (int64_t id : chest.items)
        if (packData::getGoodTemple(id))
            prizes.push_back(itemReward(id));
    return prizes;
}

void copiesReward(BuffPacket& packet) {
    instanceData::Settlement settlement;
    settlement.exp = packet.ReadUInt32();
    settlement.soul = packet.ReadUInt32();
    settlement.andergo = packet.ReadUInt32();
    settlement.attackScore = packet.ReadUInt8();
    settlement.defenceScore = packet.ReadUInt8();
    settlement.allScore = packet.ReadUInt8();
    instanceData::setSettlement(settlement);
    int64_t id = instanceData::getEnterInstanceID();
    instanceData::setInstanceScore(id, settlement.allScore);
    if (instanceData::getInstanceType() == GEnum::EInstanceType::HoreIndstance)
        HeroicInstanceRecord::setHeroicInstancePass(id);
}

Ref<Node> createScene2(Node& scene, std::function<void()> onClose) {
    const instanceData::Settlement& settlement = instanceData::getSettlement();
    auto dialog = engine::make<SettlementDialog>(SettlementLook{
        .attackScore = settlement.attackScore,
        .defenceScore = settlement.defenceScore,
        .prizes = allPrizes(),
        .prizeBonus = doubleGoldBonus(),
        .fighters = instanceData::getFighters(),
        .exp = settlement.exp,
        .expBonus = arrayBuffIcons[DOUBLE_EXPERIENCE].empty()
                        ? ""
                        : format(text("BattleCaculationWin_labExpAddition"), arrayBuffRate[DOUBLE_EXPERIENCE])});

    Way out;
    out.remove = [dialog = Weak<Node>(dialog)] {
        FightResultData::setTotalSoul(0);
        if (dialog)
            dialog->removeFromParent();
    };
    out.close = [remove = out.remove, onClose = std::move(onClose)] {
        remove();
        onClose();
    };
    const ChannelLook look = channelLook();
    auto confirmButton =
        UiButton::create("ui/common/invite_upSkin.png", "ui/common/invite_downSkin.png", {}, text("Common_comfirm"));
    confirmButton->setTapHandler([out] { confirm(out); });
    dialog->board().put(confirmButton, {look.confirmX, 90});
    if (look.shareX) {
        auto share = look.facebookSkin ? UiButton::create("ui/common/fb_button.png")
                                       : UiButton::create("ui/common/invite_upSkin.png",
                                                          "ui/common/invite_downSkin.png", {}, text("WEX_String1"));
        share->setTapHandler([out] { openSharePopup(out); });
        dialog->board().put(share, {*look.shareX, 90});
    }
    dialog->show(scene);
    return dialog;
}

} // namespace InstanceTotalDialog
