#include "client/offers/vip/MenuAgainGiftBag.h"

#include "base/UiFrame/LButton.h"
#include "base/common/ServerTime.h"
#include "base/common/functionIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/entryChanged.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/resultText.h"
#include "base/lib/ControlHelper.h"
#include "base/net/request.h"
#include "base/staticData/commonData.h"
#include "client/channels/noInterface/pubInterface.h"
#include "client/items/model/packAlert.h"
#include "client/items/rewards/reward.h"
#include "client/offers/vip/packetIds.h"

using namespace NetPacketID;

namespace MenuAgainGiftBag {

namespace {

std::optional<AgainGiftBagInfo> info;
const ForgetsPlayer forgets([] { info.reset(); });

class GiftWindow : public ModalWindow {
  public:
    GiftWindow();
    void showAction();

  private:
    void addRewards();
    void claim();

    Ref<LButton> action_;
};
Weak<GiftWindow> window;

void tellEnd() { // since the menu or the window was drawn
    if (window)
        window->close();
    entryChanged(GEnum::EFunctionId::AgainGiftBag);
    showMessage(text("Activity_Close"));
}

GiftWindow::GiftWindow()
    : ModalWindow({.frame = "ui/giftPackage/againGiftBag_background.png", .size = {}}) {
    addRewards();
    showAction();
    ControlHelper::addPopFunc(*this, [this] { close(); });
}

void GiftWindow::addRewards() {
    constexpr float CELL = 116, Y = 290, ROOM = 780, LARGEST = 1.5F;
    const auto& offers = commonData::zaiChongLiBaoData();
    const auto offer = offers.find(1);
    if (offer == offers.end())
        return;
    const auto rewards = rewardsOf(offer->second->reward);
    const float scale = std::min(LARGEST, ROOM / (CELL * static_cast<float>(rewards.size())));
    float x = panel().width() / 2 - CELL * scale * static_cast<float>(rewards.size() - 1) / 2;
    for (const Reward& reward : rewards) {
        const bool isRecharged = reward.kind == Reward::DragonCoins; // how many, the server knows
        auto cell = rewardCell(isRecharged ? Reward{Reward::BonusCoins} : reward);
        cell->setScale(scale);
        if (isRecharged)
            cell->setTapHandler([&cell = *cell] {
                packAlert::simpleAlert(text("AgainGiftBag_Tip"), cell, packAlert::getWordPos(cell));
            });
        panel().put(cell, {x, Y}, {.anchor = {{0.5F, 0.5F}}});
        x += CELL * scale;
    }
}

void GiftWindow::showAction() {
    constexpr Vec2 PLACE{430, 86};
    const bool isClaimable = info->state == AgainGiftBagInfo::Claimable;
    const std::string name = isClaimable ? "ui/giftPackage/allReceive" : "ui/giftPackage/recharge";
    if (action_)
        action_->removeFromParent();
    action_ = LButton::create(name + "_upSkin.png", {.down = name + "_downSkin.png"});
    action_->setTapHandler([this, isClaimable] {
        if (isClaimable)
            return claim();
        if (!isShowAgainGiftBag())
            return tellEnd();
        close();
        pubInterface::rechargeBtn();
    });
    panel().put(action_, PLACE, {.anchor = {{0.5F, 0.5F}}});
}

void GiftWindow::claim() {
    constexpr int64_t Claimed = 1;
    if (std::ssize(playerInfo::getRoleGoodList()) >= playerInfo::getRoleGoodCapacity())
        return showMessage(text("GIFT_PACKAGE_TIP1"));
    askServer(
        *engine::runningScene(), KagainGiftBagReceiveID, [] { sendRequest(KagainGiftBagReceiveID, u8(1)); },
        [](BuffPacket& packet) {
            const int64_t result = packet.ReadUInt8();
            if (result != Claimed)
                return showMessage(resultText("Error_TIP", result, "Signin_Acquire_Fail"));
            if (window)
                window->close();
            if (info && info->state == AgainGiftBagInfo::Claimable) // else the next one is told already
                info->state = AgainGiftBagInfo::None;
            showMessage(text("DownloadGift_Receive_Success"));
            entryChanged(GEnum::EFunctionId::AgainGiftBag);
        });
}

} // namespace

const std::optional<AgainGiftBagInfo>& getAgainGiftBagInfo() { return info; }

bool isShowAgainGiftBag() {
    const int64_t now = ServerTime::getServerTime();
    return info && info->state != AgainGiftBagInfo::None && info->startTime <= now && now <= info->endTime;
}

bool isOffered() { return isShowAgainGiftBag() || (info && info->state == AgainGiftBagInfo::Claimable); }

void receiveAgainGiftBagInfo(BuffPacket& packet) {
    info =
        AgainGiftBagInfo{.state = packet.ReadUInt8(), .startTime = packet.ReadUInt32(), .endTime = packet.ReadUInt32()};
    if (window && !isOffered())
        window->close();
    if (window)
        window->showAction();
    entryChanged(GEnum::EFunctionId::AgainGiftBag);
}

void createWindow() {
    if (!isOffered())
        return tellEnd();
    window = openWindow<GiftWindow>();
}

} // namespace MenuAgainGiftBag
