#include "client/journeys/instance/instanceEntry.h"

#include "base/common/Event.h"
#include "base/common/FunctionConfig.h"
#include "base/common/GEnum.h"
#include "base/common/UtilityFunction.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/newhandGuide.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/putLine.h"
#include "base/kit/resultText.h"
#include "base/kit/spend.h"
#include "base/lib/libAnimation.h"
#include "base/net/NetPacketID.h"
#include "base/net/PlayerDataRequestHandler.h"
#include "base/ui/UiButton.h"
#include "client/channels/noInterface/appsFlyer.h"
#include "client/journeys/instance/CopySceneRequestHandler.h"
#include "client/journeys/instance/InstanceHeroWindow.h"
#include "client/journeys/instance/InstanceScene.h"
#include "client/journeys/instance/instanceData.h"
#include "client/journeys/instance/packetIds.h"

void enterInstance(int64_t instanceId) {
    if (playerInfo::getActonPoint() < INSTANCE_STAMINA) {
        AP_NotEnoughWindow(text("Common_tipTiLiNoEnough"));
        return;
    }
    askServer(
        NetPacketID::kEnterCopySceneID, [=] { CopySceneRequestHandler::SendEnterCopyScenePacket(instanceId); },
        [](BuffPacket& packet) {
            int64_t entered = packet.ReadUInt16();
            const auto* instance = instanceData::getInstanceInfo(entered);
            if (!instance)
                return sayRefused();
            InstanceHeroWindow::setChallengeStatu(instance->type == GEnum::EInstanceType::HoreIndstance);
            instanceData::setEnterInstanceID(entered);
            InstanceScene::replaceScene();
        });
}

void buyStamina() {
    using GEnum::EFunctionConfig::BuyTiLi;
    using GEnum::EFunctionId::BuyPowerID_9;
    if (newhandGuide::getNewhandValue(BuyPowerID_9) == 1) {
        libAnimation::boultRemove();
        newhandGuide::clearNewhandTab();
        appsFlyer("BuyPowerEnd");
    }
    if (FunctionConfig::getRemainCount(BuyTiLi) <= 0) {
        showMessage(text("HeadInfo_butBuyStrength1"));
        return;
    }
    int64_t price = FunctionConfig::getFunctionCost(GEnum::ESystemPrice::BuyTiLi, BuyTiLi);
    spend({.question = format(text("HeadInfo_butBuyStrength"), UtilityFunction::numFormat(price)),
           .price = price,
           .answer = together(NetPacketID::kUpdatePlayerStrengthID, NetPacketID::kPlayerAbilityID),
           .send = PlayerDataRequestHandler::SendBuyStrengthPacket});
}

Ref<Node> createStaminaRow() {
    constexpr float MIDDLE = 25, CAPTION = 90;
    constexpr engine::Vec2 LEFT{0, 0.5F};
    auto row = Node::create();
    auto& icon = row->put(engine::Sprite::create("ui/common/tx.png"), {0, MIDDLE}, {.anchor = LEFT});
    auto& caption = putLine(*row, text("Instance_TiLiTip"), {icon.width() + 8, MIDDLE}, CAPTION, 20, ccWHITE, LEFT);
    auto& stamina = row->put(engine::Label::create(std::to_string(playerInfo::getActonPoint()), {.size = 20}),
                             {caption.position().x + caption.width() * caption.scale() + 8, MIDDLE}, {.anchor = LEFT});
    stamina.setColor(ccLYELLOW);
    playerInfo::addEventListener(stamina, Event::Event_TILi,
                                 [&stamina](const EventData& data) { stamina.setText(std::to_string(data.number())); });
    auto buy = UiButton::create("ui/common/redBtn0.png", "ui/common/redBtn1.png", "ui/common/redBtn2.png",
                                text("Instance_BuyTiLiTip"));
    buy->setTapHandler(buyStamina);
    row->put(buy, {stamina.position().x + 50, 0});
    return row;
}
