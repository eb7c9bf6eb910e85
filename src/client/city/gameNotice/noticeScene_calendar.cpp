// The month's calendar with its rewards.
#include "base/common/ServerTime.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/claimButton.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/spend.h"
#include "base/kit/tabRow.h"
#include "base/staticData/economyTables.h"
#include "client/city/gameNotice/noticeEnterDlg.h"
#include "client/city/gameNotice/noticeScene.h"
#include "client/items/rewards/reward.h"

#include <chrono>

namespace noticeScene {

namespace {

constexpr Size PANEL{900, 700}, DAY{78, 52};
constexpr float MARGIN = 30, GRID_TOP = 610, SIDE_X = 600, REWARDS_TOP = 232;
constexpr int WEEK = 7;
constexpr double SHRINKING = 0.3;

class Calendar : public ModalWindow {
  public:
    Calendar();
    void refresh();

  private:
    void addDays();
    void addDay(int day, int place);
    void addSigning();
    void addRewards();
    void addTabs();
    void signMissed();
    void shrink();

    Ref<Node> content_ = Node::create(); // built anew with each change
    size_t signedDays_ = getCurMonthSignTab().size();
    int64_t chosen_ = 1; // reward
};

Calendar::Calendar()
    : ModalWindow({.title = text("Signin_Title"), .size = PANEL}) {
    panel().put(engine::NineSlice::create("ui/common/sudoku15.png", {20, 20, 160, 160},
                                          {PANEL.width - 2 * MARGIN, REWARDS_TOP - MARGIN}),
                {MARGIN, MARGIN}, {.anchor = {{0, 0}}});
    panel().addChild(content_);
    closeButton()->setTapHandler([this] { shrink(); });
    refresh();
}

void Calendar::refresh() {
    const size_t now = getCurMonthSignTab().size();
    if (std::exchange(signedDays_, now) != now)
        for (auto [id, reward] : commonData::getSignInRewardData())
            if (reward->day == static_cast<int64_t>(now))
                chosen_ = id;
    content_->removeAllChildren();
    addDays();
    addSigning();
    addTabs();
    addRewards();
}

// --- The days, Monday first

void Calendar::addDays() {
    using namespace std::chrono;
    for (int day = 1; day <= WEEK; ++day)
        putLine(*content_, text("Signin_Weeks_", day),
                {MARGIN + (static_cast<float>(day) - 0.5F) * DAY.width, GRID_TOP - 14}, DAY.width, FONT_NINE_SIZE,
                ccLYELLOW);
    const std::tm today = ServerTime::zoneDate();
    const year_month thisMonth = year{today.tm_year + 1900} / (today.tm_mon + 1);
    const int before = static_cast<int>(weekday{sys_days{thisMonth / 1}}.iso_encoding()) - 1;
    const int last = static_cast<int>(static_cast<unsigned>((thisMonth / std::chrono::last).day()));
    for (int day = 1; day <= last; ++day)
        addDay(day, before + day - 1);
}

void Calendar::addDay(int day, int place) {
    const bool isToday = day == ServerTime::zoneDate().tm_mday;
    const Vec2 corner{MARGIN + static_cast<float>(place % WEEK) * DAY.width,
                      GRID_TOP - 30 - static_cast<float>(place / WEEK + 1) * DAY.height};
    auto cell = engine::NineSlice::create(isToday ? "ui/common/sudoku7_selected.png" : "ui/common/sudoku7.png",
                                          {10, 10, 100, 23}, {DAY.width - 4, DAY.height - 4});
    putLine(*cell, std::to_string(day), {22, cell->height() / 2}, 30, FONT_SMM_SIZE);
    if (getCurMonthSignTab().contains(day))
        cell->put(engine::Sprite::create("ui/gameNotice/signed.png"), {52, cell->height() / 2});
    content_->put(cell, corner, {.anchor = {{0, 0}}});
}

// --- Signing

void Calendar::addSigning() {
    constexpr float WIDTH = PANEL.width - SIDE_X - MARGIN, MIDDLE = SIDE_X + WIDTH / 2;
    auto line = [&](const std::string& words, float y, float size, Color3 color = ccWHITE) {
        putLine(*content_, words, {MIDDLE, y}, WIDTH, size, color);
    };
    auto button = [&](const char* key, float y, std::function<void()> onTap) {
        auto made = LButton::create(
            "ui/common/invite_upSkin.png",
            {.disabled = "ui/common/invite_disabledSkin.png", .caption = text(key), .fontSize = FONT_SMM_SIZE});
        made->setTapHandler(std::move(onTap));
        content_->put(made, {MIDDLE, y}, {.anchor = {{0.5F, 0.5F}}});
        return made;
    };
    const std::set<int64_t> missed = getMissedDays();
    line(text("Signin_Month_", ServerTime::zoneDate().tm_mon + 1), 580, FONT_DEF_SIZE, ccLYELLOW);
    line(format(text("Signin_Cumulatives_Label"), getCurMonthSignTab().size()), 520, FONT_SMM_SIZE);
    button("Signin_SignIn_Btn", 465, sendSignInPack);
    line(format(text("Signin_Remedy_Label"), missed.size()), 390, FONT_SMM_SIZE);
    button("Signin_Remedy_Btn", 335, [this] { signMissed(); })->setEnabled(!missed.empty());
}

void Calendar::signMissed() {
    constexpr int64_t PRICE = 10; // as the server takes it
    const std::set<int64_t> missed = getMissedDays();
    if (missed.empty())
        return;
    askUnlessOff(format(text("Signin_SignInTip_Selected"), PRICE), "SignIn_Selected",
                 {.owner = this, .confirm = [day = *missed.begin()] { sendSignSupplementPack(day); }});
}

// --- Rewards for many signed days

void Calendar::addTabs() {
    std::vector<TabRow::Tab> rewards;
    size_t shown = 0;
    for (auto [id, reward] : commonData::getSignInRewardData()) {
        if (id == chosen_)
            shown = rewards.size();
        rewards.push_back({format(text("Signin_SignInCount_Label"), reward->day), [this, id = id] {
                               chosen_ = id;
                               refresh();
                           }});
    }
    auto tabs = TabRow::create(std::move(rewards), {.up = "ui/common/tongyong_upSkin.png",
                                                    .chosen = "ui/common/tongyong_downSkin.png",
                                                    .fontSize = FONT_NINE_SIZE,
                                                    .gap = 42});
    tabs->mark(shown);
    content_->put(tabs, {MARGIN + 10, REWARDS_TOP - tabs->height() - 10});
}

void Calendar::addRewards() {
    constexpr float ICONS_X = 80, ICON = 70, ICONS_Y = 90, CLAIM_X = PANEL.width - MARGIN - 100;
    const auto* reward = recordOf(commonData::getSignInRewardData(), chosen_);
    if (!reward)
        return;
    float x = ICONS_X;
    for (const auto& part : rewardsOf(reward->reward)) {
        content_->put(rewardIcon(part), {x, ICONS_Y}, {.anchor = {{0.5F, 0.5F}}});
        x += ICON;
    }
    using enum ClaimButton::State;
    const bool isReached = static_cast<int64_t>(getCurMonthSignTab().size()) >= reward->day;
    const auto state = getReceiveGradeTab().contains(reward->day) ? Claimed : isReached ? Ready : Locked;
    const std::string& claim = text("Signin_SignTypeReward_Btn");
    auto button = ClaimButton::create(
        {.locked = claim, .ready = claim, .claimed = text("Event_Claimed")}, state, [this, days = reward->day] {
            refresh(); // the button comes back; until the answer the spinner keeps every tap off
            sendSigninRewardPack(days);
        });
    content_->put(button, {CLAIM_X, ICONS_Y}, {.anchor = {{0.5F, 0.5F}}});
}

// --- Leaving

// Back into the city's entry.
void Calendar::shrink() {
    panel().setCascadesOpacity(true);
    panel().runAction(act::spawn(act::scaleTo(SHRINKING, 0.1F), act::fadeOut(SHRINKING),
                                 act::moveTo(SHRINKING, noticeEnterDlg::place())));
    delay(SHRINKING, [this] { close(); });
}

Weak<Calendar> shown;

} // namespace

void openCalendar() {
    if (shown)
        return;
    playerInfo::setDaysFirstLoginStatus(0);
    shown = openWindow<Calendar>();
}

bool getOpenNoticeStatus() { return static_cast<bool>(shown); }

void refreshCalendar() {
    if (shown)
        shown->refresh();
}

} // namespace noticeScene
