#include "client/offers/vip/MenuFirstBag.h"

#include "base/UiFrame/LButton.h"
#include "base/common/functionIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/entryChanged.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/readList.h"
#include "base/kit/resultText.h"
#include "base/kit/tabRow.h"
#include "base/lib/ControlHelper.h"
#include "base/net/request.h"
#include "client/channels/noInterface/pubInterface.h"
#include "client/items/backpack/traderData.h"
#include "client/items/model/packAlert.h"
#include "client/items/model/packData.h"
#include "client/items/rewards/GiftPackageRead.h"
#include "client/offers/vip/packetIds.h"

#include <array>

using namespace NetPacketID;

namespace MenuFirstBag {

namespace {

constexpr int64_t PARTNER = 1549; // comes with the first day's gift

struct DayGift {
    int64_t package = 0;
    int64_t special = 0; // shown large
};
constexpr std::array<DayGift, 3> DAYS{{{4367, PARTNER}, {6349, 5017}, {6350, 6057}}};
constexpr auto LAST_DAY = static_cast<int64_t>(DAYS.size());

std::optional<FirstGift> gift;
bool flashing = true;

const ForgetsPlayer forgets([] {
    gift.reset();
    flashing = true;
});

bool isRecharged() { return gift && gift->isRecharge; }

std::optional<int64_t> stateOf(int64_t day) {
    if (!isRecharged() || day > std::ssize(gift->ReceiveStatus))
        return std::nullopt;
    return gift->ReceiveStatus[static_cast<size_t>(day - 1)];
}

// The first that can be taken, otherwise the last that was.
int64_t dayToShow() {
    int64_t shown = 1;
    for (int64_t day = 1; day <= LAST_DAY; ++day) {
        if (stateOf(day) == FirstGift::CanReceive)
            return day;
        if (stateOf(day) == FirstGift::Received)
            shown = day;
    }
    return shown;
}

// --- Taking one

void allReceive(int64_t day) {
    if (std::ssize(playerInfo::getRoleGoodList()) >= playerInfo::getRoleGoodCapacity())
        return showMessage(text("GIFT_PACKAGE_TIP1"));
    const bool bringsPartner = day == 1 && !playerInfo::getMainCharacter().contains(PARTNER);
    if (bringsPartner && traderData::isHuoBanFull())
        return showMessage(text("InvitePartnersWindow_labInviteErrorTip"));
    askServer(kReceiveFirstGiftPackageID, [=] { sendRequest(kReceiveFirstGiftPackageID, u8(day)); });
}

// --- The window

class GiftWindow : public ModalWindow {
  public:
    GiftWindow();
    void refresh();

  private:
    void addTabs();
    void addRewards();
    void addSpecial(int64_t id);
    void addAction();

    int64_t day_ = dayToShow();
    Ref<Node> content_ = Node::create();
};
Weak<GiftWindow> window;

GiftWindow::GiftWindow()
    : ModalWindow({.frame = "ui/giftPackage/firstBag_backgroud.png", .size = {}}) {
    addTabs();
    panel().addChild(content_);
    ControlHelper::addPopFunc(*this, [this] { close(); });
    refresh();
}

void GiftWindow::refresh() {
    content_->removeAllChildren();
    addRewards();
    addAction();
}

void GiftWindow::addTabs() {
    std::vector<TabRow::Tab> days;
    for (int64_t day = 1; day <= LAST_DAY; ++day)
        days.push_back({.show =
                            [this, day] {
                                day_ = day;
                                refresh();
                            },
                        .sign = "ui/giftPackage/num_day_" + std::to_string(day) + ".png"});
    auto tabs = TabRow::create(std::move(days), {.up = "ui/giftPackage/selectDay1.png",
                                                 .chosen = "ui/giftPackage/selectDay2.png",
                                                 .gap = 20,
                                                 .isColumn = true});
    tabs->mark(static_cast<size_t>(day_ - 1));
    panel().put(tabs, {40, 350});
}

void GiftWindow::addRewards() {
    constexpr size_t IN_A_ROW = 3;
    constexpr Vec2 FIRST{474, 318}, STEP{112, -112};
    const DayGift& today = DAYS[static_cast<size_t>(day_ - 1)];
    addSpecial(today.special);
    size_t place = 0;
    for (const Reward& reward : GiftPackageRead::getGiftPackageWuPing(today.package)) {
        if (reward.id == today.special)
            continue;
        auto cell = rewardCell(reward);
        if (reward.kind == Reward::BonusCoins)
            cell->setTapHandler(
                [&cell = *cell] { packAlert::simpleAlert(text("FirstBag_tip"), cell, packAlert::getWordPos(cell)); });
        content_->put(cell, FIRST + Vec2{STEP.x * static_cast<float>(place % IN_A_ROW),
                                         STEP.y * static_cast<float>(place / IN_A_ROW)});
        ++place;
    }
}

void GiftWindow::addSpecial(int64_t id) {
    constexpr Vec2 PLACE{336, 304};
    auto special = LButton::create("ui/giftPackage/specialReward_" + std::to_string(day_) + ".png");
    special->setTapHandler([id](LButton& tapped) {
        const auto tip = id == PARTNER ? packData::GoodTipData{.goodType = packData::EGoodType::Hero, .goodId = id}
                                       : packData::getGoodInfo(id);
        if (tip)
            packAlert::showTip(*tip, tapped);
    });
    content_->put(special, PLACE, {.anchor = {{0.5F, 0.5F}}});
}

void GiftWindow::addAction() {
    constexpr Vec2 PLACE{520, 92};
    auto addButton = [&](const std::string& name, std::function<void()> act) {
        auto button = LButton::create("ui/giftPackage/" + name + "_upSkin.png",
                                      {.down = "ui/giftPackage/" + name + "_downSkin.png"});
        button->setTapHandler(std::move(act));
        content_->put(button, PLACE, {.anchor = {{0.5F, 0.5F}}});
    };
    const auto state = stateOf(day_);
    if (!isRecharged())
        addButton("recharge", [this] {
            close();
            pubInterface::rechargeBtn();
        });
    else if (state == FirstGift::CanReceive)
        addButton("receiveRewards", [day = day_] { allReceive(day); });
    else if (state == FirstGift::Lock)
        content_->put(engine::Sprite::create("ui/giftPackage/receiveRewards_disable.png"), PLACE);
    else if (state == FirstGift::Received)
        content_->put(engine::Sprite::create("ui/giftPackage/alreadyReceive.png"), PLACE);
}

} // namespace

const std::optional<FirstGift>& getFirstGiftInfo() { return gift; }

void receiveFistBag(BuffPacket& packet) {
    FirstGift told{.isRecharge = packet.ReadUInt8() != 0};
    if (told.isRecharge)
        told.ReceiveStatus = readList(packet, [](BuffPacket& day) { return day.ReadUInt8(); });
    traderData::setRecharged(told.isRecharge);
    gift = std::move(told);
    if (window)
        window->refresh();
    entryChanged(GEnum::EFunctionId::FirstBag);
}

void createWindow() { window = openWindow<GiftWindow>(); }

void receiveGetFistBagResult(BuffPacket& packet) {
    if (const int64_t result = packet.ReadUInt8(); result != 0)
        return showMessage(resultText("Error_TIP", result));
    if (window)
        window->close();
    showMessage(text("GIFT_PACKAGE_TIP2"));
    entryChanged(GEnum::EFunctionId::FirstBag);
}

bool isShowFirstPackage() {
    for (int64_t day = 1; day <= LAST_DAY; ++day)
        if (stateOf(day) != FirstGift::Received)
            return gift.has_value();
    return false;
}

bool getFlashingStatus() { return flashing; }
void setFlashingStatus(bool value) { flashing = value; }

} // namespace MenuFirstBag
