#include "client/offers/vip/MenuFeedback.h"

#include "base/UiFrame/LButton.h"
#include "base/common/ServerTime.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readList.h"
#include "base/kit/resultText.h"
#include "base/kit/tabRow.h"
#include "base/lib/ControlHelper.h"
#include "base/net/request.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiHyperLable.h"
#include "client/channels/noInterface/pubInterface.h"
#include "client/items/rewards/GiftPackageRead.h"
#include "client/offers/vip/packetIds.h"

#include <algorithm>

using namespace NetPacketID;

namespace MenuFeedback {

namespace {

std::map<int64_t, FeedbackActivity> activities; // by their ids
bool flashing = true;

const ForgetsPlayer forgets([] {
    activities.clear();
    flashing = true;
});

struct Step { // of a ladder
    int64_t threshold = 0, package = 0;
};
std::vector<Step> ladderOf(int64_t activityId) { // by their packages
    std::vector<Step> steps;
    if (const auto* rows = commonData::getPaymentbonusData(activityId))
        for (const auto& [package, row] : *rows)
            steps.push_back({row->val, package});
    std::ranges::sort(steps, {}, &Step::package);
    return steps;
}

// Whether a recharge still counts for it.
bool runs(const FeedbackActivity& activity) {
    return activity.endTime == 0 || ServerTime::getServerTime() <= activity.endTime;
}

// 2: a gift waits there; 1: one can still be earned.
int64_t useOf(const FeedbackActivity& activity) {
    int64_t use = 0;
    for (const Step& step : ladderOf(activity.activityId))
        if (!activity.receivedTab.contains(step.threshold))
            use = std::max<int64_t>(use, step.threshold <= activity.currentVal ? 2 : runs(activity) ? 1 : 0);
    return use;
}

void readProgress(BuffPacket& packet, FeedbackActivity& activity) {
    activity.currentVal = packet.ReadUInt32();
    const auto claimed = readList(
        packet, [](BuffPacket& p) { return p.ReadUInt32(); }, &BuffPacket::ReadUInt16);
    activity.receivedTab = {claimed.begin(), claimed.end()};
}

// --- The window

constexpr float WIDTH = 860, MARGIN = 34;
constexpr Color3 INK{92, 48, 10};

class FeedbackWindow : public ModalWindow {
  public:
    explicit FeedbackWindow(int64_t activityId);
    void refresh();

  private:
    void addTabs();
    void addThreshold(LButton& tab, int64_t threshold);
    void addMiddle(const Step& step);
    void addClaim(const Step& step);
    void addRich(const std::string& words, Vec2 place, Vec2 anchor);

    int64_t activityId_;
    std::vector<Step> ladder_;
    size_t selected_ = 0;
    Ref<Node> content_ = Node::create();
};
Weak<FeedbackWindow> window;

FeedbackWindow::FeedbackWindow(int64_t activityId)
    : ModalWindow({.frame = "ui/giftPackage/rechargeFeedback_background.png", .size = {}})
    , activityId_(activityId)
    , ladder_(ladderOf(activityId)) {
    const auto& claimed = activities.at(activityId).receivedTab;
    const auto next = std::ranges::find_if(ladder_, [&](const Step& s) { return !claimed.contains(s.threshold); });
    selected_ = next == ladder_.end() ? 0 : static_cast<size_t>(next - ladder_.begin());
    panel().addChild(content_);
    ControlHelper::addPopFunc(*this, [this] { close(); });
    refresh();
}

void FeedbackWindow::refresh() {
    constexpr Vec2 MISSING{MARGIN, 62}, RECHARGE{WIDTH - 130, 62};
    constexpr float BESIDE_CLAIM = 280;
    const auto activity = activities.find(activityId_);
    if (activity == activities.end()) // the event is over
        return close();
    content_->removeAllChildren();
    addTabs();
    if (!ladder_.empty())
        addMiddle(ladder_[selected_]);
    if (const auto missing = activity->second.shengYuVal(); missing && runs(activity->second))
        addRich(wrapped(format(text("RECHARGE_FEEDBACK5"), activity->second.currentVal, *missing), BESIDE_CLAIM),
                MISSING, {0, 0.5F});
    auto recharge =
        LButton::create("ui/giftPackage/recharge1_upSkin.png", {.down = "ui/giftPackage/recharge1_downSkin.png"});
    recharge->setTapHandler([this] {
        close();
        pubInterface::rechargeBtn();
    });
    content_->put(recharge, RECHARGE, {.anchor = {{0.5F, 0.5F}}});
}

void FeedbackWindow::addRich(const std::string& words, Vec2 place, Vec2 anchor) {
    auto label = HyperLable::create(words);
    label->setScale(std::min(1.0F, (WIDTH - 2 * MARGIN) / std::max(1.0F, label->width())));
    content_->put(label, place, {.anchor = anchor});
}

void FeedbackWindow::addTabs() {
    std::vector<TabRow::Tab> steps;
    for (size_t i = 0; i < ladder_.size(); ++i)
        steps.push_back({.show = [this, i] {
            selected_ = i;
            refresh();
        }});
    auto tabs = TabRow::create(
        std::move(steps), {.up = "ui/giftPackage/bg_upSkin.png", .chosen = "ui/giftPackage/bg_downSkin.png", .gap = 4});
    for (size_t i = 0; i < ladder_.size(); ++i)
        addThreshold(*tabs->button(i), ladder_[i].threshold);
    tabs->mark(selected_);
    tabs->setScale(std::min(1.0F, (WIDTH - 2 * MARGIN) / std::max(1.0F, tabs->width())));
    content_->put(tabs, {WIDTH / 2, 402}, {.anchor = {{0.5F, 0.5F}}});
}

void FeedbackWindow::addThreshold(LButton& tab, int64_t threshold) {
    constexpr float NUMBER_Y = 77, UNIT_Y = 43, CLAIMED_Y = 22, ROOM = 96;
    const float middle = tab.width() / 2;
    putLine(tab, format(text("RECHARGE_FEEDBACK1"), threshold), {middle, NUMBER_Y}, ROOM, FONT_SM_SIZE, ccLYELLOW)
        .setZ(2);
    putLine(tab, text("RECHARGE_FEEDBACK2"), {middle, UNIT_Y}, ROOM, FONT_SMMM_SIZE).setZ(2);
    if (activities.at(activityId_).receivedTab.contains(threshold))
        tab.put(engine::Sprite::create("ui/giftPackage/yiLingQu.png"), {middle, CLAIMED_Y}, {.z = 3}).setScale(0.75F);
}

void FeedbackWindow::addMiddle(const Step& step) {
    constexpr float HEADING_Y = 324, CELLS_Y = 246, CELL = 108, WORDS_Y = 172, PRICE_Y = 128, WORDS = 22;
    const auto rewards = GiftPackageRead::getGiftPackageWuPing(step.package);
    addRich(format(text("RECHARGE_FEEDBACK3"), step.threshold), {WIDTH / 2, HEADING_Y}, {0.5F, 0.5F});

    const float scale = std::min(1.0F, (WIDTH - 2 * MARGIN) / (CELL * static_cast<float>(rewards.size())));
    float x = WIDTH / 2 - CELL * scale * static_cast<float>(rewards.size() - 1) / 2;
    std::string words;
    for (const Reward& reward : rewards) {
        auto cell = rewardCell(reward);
        cell->setScale(scale);
        content_->put(cell, {x, CELLS_Y}, {.anchor = {{0.5F, 0.5F}}});
        x += CELL * scale;
        words += (words.empty() ? "" : "  ") +
                 format(reward.kind == Reward::Item ? "%s x%d" : "%s %d", reward.name(), reward.amount);
    }
    auto list = engine::Label::create(words, {.size = WORDS}, {WIDTH - 2 * MARGIN, 0}, engine::Align::Center);
    list->setColor(INK);
    content_->put(list, {WIDTH / 2, WORDS_Y});

    const auto* package = commonData::getGiftPackageData(step.package);
    addRich(format(text("RECHARGE_FEEDBACK4"), package ? package->price : 0), {WIDTH / 2, PRICE_Y}, {0.5F, 0.5F});
    addClaim(step);
}

void FeedbackWindow::addClaim(const Step& step) {
    constexpr Vec2 PLACE{WIDTH / 2, 62};
    const FeedbackActivity& activity = activities.at(activityId_);
    if (activity.receivedTab.contains(step.threshold)) {
        content_->put(engine::Sprite::create("ui/giftPackage/alreadyReceive.png"), PLACE);
        return;
    }
    if (activity.currentVal < step.threshold) {
        content_->put(engine::Sprite::create("ui/giftPackage/receiveRewards_disable.png"), PLACE);
        return;
    }
    auto claim = LButton::create("ui/giftPackage/receiveRewards_upSkin.png",
                                 {.down = "ui/giftPackage/receiveRewards_downSkin.png"});
    claim->setTapHandler([activityId = activityId_, threshold = step.threshold] {
        if (std::ssize(playerInfo::getRoleGoodList()) >= playerInfo::getRoleGoodCapacity())
            return showMessage(text("GIFT_PACKAGE_TIP1"));
        askServer(kReceiveRechargeFeedbackID,
                  [=] { sendRequest(kReceiveRechargeFeedbackID, u16(activityId), u32(threshold)); });
    });
    content_->put(claim, PLACE, {.anchor = {{0.5F, 0.5F}}});
}

void showChange() {
    if (window)
        window->refresh();
}

} // namespace

std::optional<int64_t> FeedbackActivity::shengYuVal() const {
    for (const Step& step : ladderOf(activityId))
        if (step.threshold > currentVal)
            return step.threshold - currentVal;
    return std::nullopt;
}

bool isReceivedNull() {
    constexpr int64_t STANDING_EVENT = 3;
    constexpr size_t PACKAGES = 7;
    const auto activity = activities.find(STANDING_EVENT);
    return activity != activities.end() && activity->second.receivedTab.size() >= PACKAGES;
}

void receiveRechargeFeedbackList(BuffPacket& packet) {
    const auto told = readList(
        packet,
        [](BuffPacket& p) {
            FeedbackActivity activity{
                .activityId = p.ReadUInt16(), .startTime = p.ReadUInt32(), .endTime = p.ReadUInt32()};
            readProgress(p, activity);
            return activity;
        },
        &BuffPacket::ReadUInt16);
    activities.clear();
    for (const FeedbackActivity& activity : told)
        activities.emplace(activity.activityId, activity);
    showChange();
}

void receiveFeedbackInfoChange(BuffPacket& packet) {
    FeedbackActivity told{.activityId = packet.ReadUInt16()};
    readProgress(packet, told);
    const auto known = activities.find(told.activityId);
    if (known == activities.end())
        return;
    known->second.currentVal = told.currentVal;
    known->second.receivedTab = std::move(told.receivedTab);
    showChange();
}

// Claimed at once: the list of what has been claimed may come later, and until then a second tap would ask again.
void receiveRechargeFeedback(BuffPacket& packet) {
    const int64_t activityId = packet.ReadUInt16(), threshold = packet.ReadUInt32(), result = packet.ReadUInt8();
    if (result != 0)
        return showMessage(resultText("Error_TIP", result));
    if (const auto activity = activities.find(activityId); activity != activities.end())
        activity->second.receivedTab.insert(threshold);
    showMessage(text("AWARD_RECEIVE_SUCCESS"));
    showChange();
}

void createWindow() {
    if (activities.empty())
        return showMessage(text("RECHARGE_FEEDBACK_NONE"));
    const auto best = std::ranges::max_element(activities, {}, [](const auto& one) { return useOf(one.second); });
    window = openWindow<FeedbackWindow>(best->first);
}

bool getFlashingStatus() { return flashing; }
void setFlashingStatus(bool value) { flashing = value; }

} // namespace MenuFeedback
