#include "client/city/goals/goalsScene.h"

#include "base/common/Event.h"
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/kit/claimButton.h"
#include "base/kit/itemCell.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/sendAndWait.h"
#include "base/lib/ControlHelper.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "client/city/goals/goalsData.h"

namespace goalsScene {

namespace {

using goalsData::Goal, goalsData::Status;

constexpr Size WINDOW{790, 515}, PANEL{362, 410};

// What a goal's opening earns, packed from the left.
Ref<Node> rewardsOf(const commonData::Goal& row) {
    constexpr float STEP = 104;
    auto rewards = Node::create();
    float x = 0;
    for (auto [icon, amount] : {std::pair(1, row.gold), std::pair(5, row.honor), std::pair(2, row.longbi)}) {
        if (amount <= 0)
            continue;
        auto cell = ItemCell::create({.icon = iconOf(icon)});
        rewards->put(cell, {x, 0});
        putLine(*rewards, std::to_string(amount), {x + cell->width() / 2, -14}, STEP - 8, FONT_SMM_SIZE, ccLYELLOW);
        x += STEP;
    }
    return rewards;
}

Ref<Node> pictureOf(const Goal& goal) {
    int64_t status = static_cast<int64_t>(std::min(goal.status, Status::Finish)); // a taken award stays a finished goal
    auto picture = engine::Sprite::create(format("guideIco/%d.png", goal.row->image2));
    picture->put(engine::Sprite::create(format("ui/goals/status_%d.png", status)), {picture->width() / 2, -22});
    return picture;
}

class GoalsWindow : public ModalWindow {
  public:
    GoalsWindow()
        : ModalWindow({.size = WINDOW}) {
        panel().put(engine::Sprite::create("ui/goals/title.png"), {WINDOW.width / 2, WINDOW.height - 40});
        panel().addChild(goals_);
        update();
        playerInfo::addEventListener(*this, Event::Event_NewFunction, [this] { update(); });
        ControlHelper::addPopFunc(*this, [this] { close(); });
    }

    void update() {
        constexpr float MARGIN = 26;
        goals_->removeAllChildren();
        auto shown = goalsData::panels();
        showInGoalsInfo(shown.left, MARGIN);
        showInGoalsInfo(shown.right, WINDOW.width - MARGIN - PANEL.width);
    }

  private:
    void showInGoalsInfo(const std::optional<Goal>& goal, float x);
    Ref<ClaimButton> claimButtonOf(const Goal& goal);

    Ref<Node> goals_ = Node::create();
};

void GoalsWindow::showInGoalsInfo(const std::optional<Goal>& goal, float x) {
    constexpr float MIDDLE = PANEL.width / 2, MARGIN = 30;
    auto& ground = goals_->put(engine::NineSlice::create("ui/common/sudoku15.png", {20, 20, 160, 160}, PANEL), {x, 26},
                               {.anchor = {{0, 0}}});
    if (!goal)
        return;
    ground.put(pictureOf(*goal), {MIDDLE, 344});
    ground.put(engine::Label::create(goal->row->contentDescription, {.size = FONT_SMM_SIZE},
                                     {PANEL.width - 2 * MARGIN, 0}, engine::Align::Center),
               {MIDDLE, 228});
    putLine(ground, text("Goals_Label_Prize"), {MARGIN, 184}, PANEL.width - 2 * MARGIN, FONT_SMM_SIZE, ccLYELLOW,
            {0, 0.5F});
    ground.put(rewardsOf(*goal->row), {MARGIN, 92});
    ground.put(claimButtonOf(*goal), {MIDDLE, 37}, {.anchor = {{0.5F, 0.5F}}});
}

Ref<ClaimButton> GoalsWindow::claimButtonOf(const Goal& goal) {
    const std::string& claim = text("Goals_Receive_Prize");
    auto state = goal.status == Status::Finish     ? ClaimButton::State::Ready
                 : goal.status == Status::Accepted ? ClaimButton::State::Claimed
                                                   : ClaimButton::State::Locked;
    return ClaimButton::create({.locked = claim, .ready = claim, .claimed = text("Goals_Already_Receive_Prize")}, state,
                               [this, systemId = goal.row->systemID] {
                                   sendAndWait(
                                       *goals_, NetPacketID::kAchievePrizeID, [=] { sendAchieveRewardPack(systemId); },
                                       [this] { update(); });
                               });
}

Weak<GoalsWindow> window;

} // namespace

void createScene() {
    if (!window)
        window = openWindow<GoalsWindow>();
}

void update() {
    if (!window)
        return;
    goalsData::current() ? window->update() : window->close();
}

bool btnClosed() {
    const bool wasOpen = static_cast<bool>(window);
    if (wasOpen)
        window->close();
    return wasOpen;
}

void sendAchieveRewardPack(int64_t systemId) { sendRequest(NetPacketID::kAchievePrizeID, u8(systemId)); }

} // namespace goalsScene
