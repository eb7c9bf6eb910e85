#include "client/journeys/groupsCopy/TeamPanel.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/later.h"
#include "base/net/sendOnce.h"
#include "base/ui/UiButton.h"
#include "base/ui/UiHyperLable.h"
#include "client/journeys/groupsCopy/GroupsembattleDlg.h"
#include "client/journeys/groupsCopy/TeamLists.h"
#include "client/journeys/groupsCopy/groupsCopyHandler.h"
#include "client/journeys/groupsCopy/packetIds.h"

using GroupsCopyData::TeamMember;

namespace {

constexpr engine::Vec2 LEFT{0, 0.5F}, RIGHT{1, 0.5F};

Ref<UiButton> button(const std::string& caption, std::function<void()> onTap) {
    auto made = UiButton::create("ui/common/tongyong_upSkin.png", "ui/common/tongyong_downSkin.png", {}, caption);
    made->setTapHandler(std::move(onTap));
    return made;
}

// The call goes to everybody's chat, so not too often, whichever room is open by then.
void callForMembers() {
    constexpr double PAUSE = 10;
    static bool isPausing = false;
    if (std::exchange(isPausing, true)) {
        showMessage(text("groupsCopy49"));
        return;
    }
    groupsCopyHandler::SendSendrequest();
    later(PAUSE, [] { isPausing = false; });
}

void kick(int64_t playerId) {
    const auto& team = GroupsCopyData::getGroupsCopyInfo();
    for (const TeamMember& member : team->memberInfo) // unless he has left meanwhile
        if (member.playerID == playerId)
            groupsCopyHandler::SendKickperson(playerId);
}

void changeReadiness(bool isReady) {
    const Answers answers{NetPacketID::KReadystateID, NetPacketID::KTeammessageID};
    if (!wasJustAnswered(answers)) // else the second half of a double tap takes it back
        sendOnce(answers, [=] { groupsCopyHandler::SendReadystate(isReady); });
}

} // namespace

TeamPanel::TeamPanel(const GroupsCopyData::TeamState& team, std::function<void()> onLeave)
    : leader_(team.leaderID)
    , isLeader_(team.leaderID == playerInfo::getPlayerID()) {
    constexpr float TITLE_Y = 526, FIRST_ROW = 384, STEP = 120, BUTTONS_Y = 30;
    constexpr size_t PLACES = 3;
    setContentSize(TEAM_SIDE);
    put(engine::Label::create(text("groupsCopy6"), {.size = 28}), {width() / 2, TITLE_Y}).setColor(ccLYELLOW);

    float y = FIRST_ROW;
    for (const TeamMember& member : team.memberInfo) {
        addRow(member, y);
        y -= STEP;
    }
    for (size_t place = team.memberInfo.size(); place < PLACES; ++place) {
        auto empty = engine::Sprite::create("ui/groupsCopy/24.png");
        empty->put(engine::Label::create(text("groupsCopy29"), {.size = 22}), {empty->width() / 2, empty->height() / 2})
            .setColor(ccGRAY);
        put(empty, {2, y}, {.anchor = {{0, 0}}});
        y -= STEP;
    }

    constexpr float COLUMN = 160;
    if (!isLeader_) {
        put(button(text("groupsCopy33"), std::move(onLeave)), {20, BUTTONS_Y});
        return;
    }
    put(button(text("groupsCopy15"), callForMembers), {20, BUTTONS_Y});
    put(button(text("groupsCopy16"), std::move(onLeave)), {20 + COLUMN, BUTTONS_Y});
    put(button(text("groupsCopy17"), groupsCopyHandler::SendFighting), {20 + 2 * COLUMN, BUTTONS_Y});
}

void TeamPanel::addRow(const TeamMember& member, float y) {
    const bool leads = member.playerID == leader_;
    auto portrait = engine::Sprite::create("ui/groupsCopy/" + std::to_string(member.playertemplateID) + ".png");
    put(portrait, {2, y}, {.anchor = {{0, 0}}});
    auto frame = engine::Sprite::create("ui/groupsCopy/23.png");
    put(frame, {4 + portrait->width(), y}, {.anchor = {{0, 0}}});

    constexpr float X = 16;
    if (leads)
        frame->put(HyperLable::create(format(text("groupsCopy23"), plain(member.playerName))), {X, 68});
    else
        frame->put(engine::Label::create(member.playerName, {.size = 20}), {X, 82}, {.anchor = LEFT});
    frame->put(engine::Label::create(format(text("groupsCopy24"), member.playerLV), {.size = 20}), {X, 54},
               {.anchor = LEFT});
    auto& power = frame->put(engine::Label::create(format(text("groupsCopy27"), member.playerFighting), {.size = 20}),
                             {X, 26}, {.anchor = LEFT});
    power.setColor(ccYELLOW);
    addControls(*frame, member);
}

void TeamPanel::addControls(Node& frame, const TeamMember& member) {
    const bool isOwn = member.playerID == playerInfo::getPlayerID();
    const float right = frame.width() - 12;
    if (member.playerID == leader_) {
        if (isLeader_)
            frame.put(button(text("groupsCopy18"), GroupsembattleDlg::pushScene), {right, 36}, {.anchor = RIGHT});
        return;
    }
    if (isOwn) {
        isOwnReady_ = member.isReady;
        frame.put(button(text(member.isReady ? "groupsCopy26" : "groupsCopy25"),
                         [ready = member.isReady] { changeReadiness(ready); }),
                  {right, 36}, {.anchor = RIGHT});
        return;
    }
    auto& state = frame.put(engine::Label::create(text(member.isReady ? "groupsCopy30" : "groupsCopy31"), {.size = 20}),
                            {right, 26}, {.anchor = RIGHT});
    state.setColor(member.isReady ? ccGREEN : ccGRAY);
    if (!isLeader_)
        return;
    auto out = UiButton::create("ui/common/smallClose_downSkip.png", "ui/common/smallClose_upSkip.png");
    out->setTapHandler([id = member.playerID, name = member.playerName] {
        showMessage(format(text("groupsCopy32"), plain(name)), {.confirm = [id] { kick(id); }});
    });
    frame.put(out, {right, 78}, {.anchor = RIGHT});
}
