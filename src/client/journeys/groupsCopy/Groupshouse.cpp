#include "client/journeys/groupsCopy/Groupshouse.h"

#include "base/common/GEnum.h"
#include "base/globals.h"
#include "base/kit/later.h"
#include "base/kit/modalWindow.h"
#include "base/kit/readWhile.h"
#include "base/staticData/commonData.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "client/items/rewards/reward.h"
#include "client/journeys/groupsCopy/GroupInstance.h"
#include "client/journeys/groupsCopy/GroupsCopyData.h"
#include "client/journeys/groupsCopy/MyTeamButton.h"
#include "client/journeys/groupsCopy/TeamLists.h"
#include "client/journeys/groupsCopy/TeamPanel.h"
#include "client/journeys/groupsCopy/groupsCopyHandler.h"
#include "client/journeys/instance/InstanceScene.h"
#include "engine/touch.h"

namespace Groupshouse {

namespace {

using commonData::TeamInstance;

const TeamInstance* instanceOf(int64_t id) {
    const auto& instances = commonData::getgroupsCopyCsvData();
    auto found = instances.find(id);
    return found == instances.end() ? nullptr : found->second;
}

Reward rewardOf(const commonData::TeamDrop& drop) {
    constexpr int64_t LAST_AMOUNT = 10;
    return drop.goodID > LAST_AMOUNT ? itemReward(drop.wupingID, drop.count) : amountOf(drop.goodID, drop.count);
}

class TeamRoom : public ModalWindow {
  public:
    explicit TeamRoom(const TeamInstance& instance)
        : ModalWindow({.frame = "ui/common/bg2.png", .size = {}})
        , instance_(instance) {
        constexpr float HEADER = 44; // its middle, from the top
        const Vec2 middle{panel().width() / 2, panel().height() - HEADER};
        panel().put(engine::Sprite::create("ui/common/title.png"), middle);
        panel().put(engine::Sprite::create("ui/groupsCopy/title_" + std::to_string(instance.FubenID) + ".png"), middle);
        shrink_->setTapHandler([this] { shrinkBack(); });
        shrink_->setTouchGrowth({18, 18});
        panel().put(shrink_, closeButton()->position() + Vec2{-8, -6}, {.z = 2});
        closeButton()->setTapHandler([this] {
            close();
            groupsCopyHandler::SendCopyExit();
        });
        addGains();
        showLists();
        askAgainWhile(*this, [this] {
            if (!showsTeam())
                groupsCopyHandler::SendCopyEnter(instance_.FubenID);
        });
    }

    void showLists() {
        showSide(engine::make<TeamLists>(instance_.FubenID, [this] { showForm(); }));
    }
    void showTeam(const GroupsCopyData::TeamState& team) {
        if (!showsTeam())
            engine::touches::screenChanged(); // who has joined by a double tap isn't ready yet
        showSide(engine::make<TeamPanel>(team, [this] { askToLeave(); }));
    }

    TeamLists* lists() const { return dynamic_cast<TeamLists*>(side_.get()); }
    void backToLists() {
        if (!lists())
            showLists();
        groupsCopyHandler::SendCopyEnter(instance_.FubenID);
    }
    bool showsTeam() const { return teamPanel() != nullptr; }

  private:
    TeamPanel* teamPanel() const { return dynamic_cast<TeamPanel*>(side_.get()); }

    // Who is in a team leaves the room by minimising it, and who has said that he is ready not at all.
    void showSide(const Ref<Node>& side) {
        constexpr Vec2 PLACE{488, 16};
        if (side_)
            side_->removeFromParent();
        side_ = side;
        panel().put(side, PLACE, {.anchor = {{0, 0}}});
        closeButton()->setVisible(!showsTeam());
        shrink_->setVisible(showsTeam() && !teamPanel()->isOwnReady());
    }

    // The question stays while news of the team build its panel anew.
    void askToLeave() {
        showMessage(text(teamPanel()->isLeader() ? "groupsCopy19" : "groupsCopy28"),
                    {.owner = this, .confirm = [this] { leaveTeam(); }});
    }
    void leaveTeam() {
        if (!showsTeam())
            return;
        backToLists();
        groupsCopyHandler::SendExitTeam();
    }

    void showForm() {
        showSide(engine::make<TeamForm>(instance_.FubenID, [this] {
            showLists();
            UpdateTeamDataList();
        }));
    }

    // --- What the instance brings
    void addGains() {
        constexpr Size SIZE{460, 552};
        auto side = engine::NineSlice::create("ui/common/sudoku15.png", {20, 20, 160, 160}, SIZE);
        panel().put(side, {20, 16}, {.anchor = {{0, 0}}});
        side->put(engine::Sprite::create("ui/groupsCopy/city" + std::to_string(instance_.title_id) + "_upSkin.png"),
                  {SIZE.width / 2, 420})
            .setScale(1.6F);
        auto& experience =
            side->put(engine::Label::create(format(text("groupsCopy34"), instance_.FubenExp)), {SIZE.width / 2, 280});
        experience.setColor(ccYELLOW);
        side->put(engine::Label::create(instance_.Fubendesc, {.size = 22}, {400, 0}, engine::Align::Left), {30, 250},
                  {.anchor = {{0, 1}}});
        addDrops(*side);
    }

    void addDrops(Node& side) const {
        constexpr float Y = 50, GAP = 10;
        constexpr float FIRST[] = {180, 146, 114, 70, 34}; // for one drop, for two…
        const auto drops = commonData::getFubendropdata(instance_.FubenID);
        if (drops.empty())
            return;
        float x = FIRST[std::min(drops.size(), std::size(FIRST)) - 1];
        for (const commonData::TeamDrop* drop : drops) {
            auto cell = rewardIcon(rewardOf(*drop));
            side.put(cell, {x, Y}, {.anchor = {{0, 0}}});
            x += cell->width() + GAP;
        }
    }

    // It flies to where the button is that brings it back.
    void shrinkBack() {
        constexpr double FLIGHT = 0.3;
        const Vec2 middle{DEFAULT_Map_W / 2, DEFAULT_Map_H / 2};
        const Vec2 target = Vec2{winSize.width / 2, winSize.height / 2} + (MY_TEAM_ON_MAP - middle) * FS();
        shrink_->setEnabled(false);
        panel().runAction(act::spawn(act::moveTo(FLIGHT, target), act::scaleTo(FLIGHT, 0.1F), act::fadeOut(FLIGHT)));
        delay(FLIGHT, [this] {
            close();
            GroupsCopyData::setMinimised(showsTeam()); // it may have ended meanwhile
        });
    }

    const TeamInstance& instance_;
    Ref<UiButton> shrink_ = UiButton::create("ui/groupsCopy/9.png");
    Ref<Node> side_;
};

Weak<TeamRoom> room;

void fighting() {
    const auto& team = GroupsCopyData::getGroupsCopyInfo();
    const TeamInstance* instance = team ? instanceOf(team->FubenID) : nullptr;
    const std::optional<int64_t> ground = instance ? std::optional(instance->fubenchangjing) : std::nullopt;
    FightScene::pushScene(
        [ground](int64_t result) {
            if (result == 0)
                later(0, [ground] { GroupInstance::open(ground, onEnterForground); }); // where the battle was begun
        },
        ground);
    GroupInstance::readRewards(*engine::runningScene());
    FightScene::setResultDlgCallBack(
        [](FightResultDlg& dialog, const FightScene::Outcome& outcome) {
            if (outcome.isWon())
                dialog.showWin();
            else
                dialog.showLose(text("groupsCopy45"));
        },
        GroupInstance::isTold);
}

} // namespace

void createHouse(int64_t instanceId) {
    if (const TeamInstance* instance = instanceOf(instanceId))
        room = openWindow<TeamRoom>(*instance);
}

bool isOpen() { return static_cast<bool>(room); }

void UpdateTeamDataList() {
    if (room && room->lists())
        room->lists()->show(GroupsCopyData::getFubenTeamInfo().TeamInfo);
}

void Randomjoinbtn() {
    if (const auto& team = GroupsCopyData::getGroupsCopyInfo(); team && room)
        room->showTeam(*team);
}

void onEnterForground() {
    GroupsCopyData::setMinimised(false);
    if (room && (room->showsTeam() || room->lists())) // there his own one may still stand
        room->backToLists();
}

void groupfightDataCallback(BuffPacket& packet) {
    engine::Scene& scene = *engine::runningScene();
    // This battle waits for the one that runs, its rewards don't. In an instance the next ones may be the instance's.
    if (scene.tag() == GEnum::EScene::eFight && !InstanceScene::getInstanceState())
        GroupInstance::readRewards(scene);
    FightScene::receiveUnasked(packet, fighting);
}

} // namespace Groupshouse
