#include "client/journeys/groupsCopy/TeamLists.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/ui/UiButton.h"
#include "base/ui/UiRadioList.h"
#include "client/journeys/groupsCopy/groupsCopyHandler.h"
#include "native/widgets.h"

using GroupsCopyData::TeamListing;

namespace {

constexpr float MIDDLE = TEAM_SIDE.width / 2, TITLE_Y = 526;
constexpr engine::Vec2 LEFT{0, 0.5F};

void addTitle(Node& side, const std::string& title) {
    side.setContentSize(TEAM_SIDE);
    side.put(engine::Label::create(title, {.size = 28}), {MIDDLE, TITLE_Y}).setColor(ccLYELLOW);
}

// The server decides; the player hears at once why it may refuse.
void warnWithoutChances() {
    if (GroupsCopyData::getChances().challenges == 0)
        showMessage(text("groupsCopy53"));
}

} // namespace

// --- The open teams

TeamLists::TeamLists(int64_t instanceId, std::function<void()> onCreate)
    : instanceId_(instanceId) {
    constexpr float BUTTONS_Y = 22;
    addTitle(*this, text("groupsCopy7"));
    auto create = UiButton::create("ui/groupsCopy/6.png");
    create->setTapHandler(std::move(onCreate));
    put(create, {MIDDLE - create->width() - 15, BUTTONS_Y});
    auto join = UiButton::create("ui/groupsCopy/7.png");
    join->setTapHandler([instanceId] {
        groupsCopyHandler::SendJoinAnyTeam(instanceId);
        warnWithoutChances();
    });
    put(join, {MIDDLE + 15, BUTTONS_Y});
}

void TeamLists::show(const std::vector<TeamListing>& teams) {
    constexpr Size ROW{480, 72}, VIEW{480, 5 * 72};
    constexpr float Y = 120;
    if (list_)
        list_->removeFromParent();
    if (teams.empty()) {
        list_ = engine::Label::create(text("groupsCopy36"));
        put(list_, {MIDDLE, Y + VIEW.height / 2});
        return;
    }
    auto list = native::ZQDataList::create(VIEW, ROW, true);
    list->setVerticalFillOrder(true);
    for (const TeamListing& team : teams)
        list->addDataItem(rowOf(team, list->items().size() + 1));
    list->reloadData();
    list_ = list;
    put(list_, {2, Y}, {.anchor = {{0, 0}}});
}

Ref<Node> TeamLists::rowOf(const TeamListing& team, size_t place) const {
    auto row = engine::Sprite::create(place % 2 == 0 ? "ui/groupsCopy/2.png" : "ui/groupsCopy/3.png");
    const float y = row->height() / 2;
    auto write = [&](const std::string& text, float x) {
        return &row->put(engine::Label::create(text, {.size = 20}), {x, y}, {.anchor = LEFT});
    };
    putLine(*row, team.leaderName, {16, y}, 160, 20, ccWHITE, LEFT);
    write(format(text("groupsCopy35"), team.JoinpeoNum, team.JoinMaxpeoNum), 184);
    write(text(team.guildOnly ? "groupsCopy12" : "groupsCopy11"), 232);
    auto link = engine::Label::create(text("groupsCopy10"), {.size = 22, .underline = true});
    link->setColor({30, 140, 237});
    auto join = engine::MenuItem::ofLabel(link);
    join->setTouchGrowth({16, 20});
    join->onTap([instance = instanceId_, number = team.number] {
        groupsCopyHandler::SendJoinTeam(instance, number);
        warnWithoutChances();
    });
    row->put(join, {464, y}, {.anchor = {{1, 0.5F}}});
    return row;
}

// --- A new one

TeamForm::TeamForm(int64_t instanceId, std::function<void()> onBack) {
    constexpr int GUILD_ONLY = 2;
    constexpr float BUTTONS_Y = 150;
    addTitle(*this, text("groupsCopy22"));
    auto& access = put(UiRadioList::create({text("groupsCopy11"), text("groupsCopy12")}, nullptr), {150, 280});
    auto create = UiButton::create("ui/common/invite_upSkin.png", "ui/common/invite_downSkin.png", {}, text("IDS_OK"));
    create->setTapHandler([instanceId, &access] {
        const bool guildOnly = access.getSelectedIndex() == GUILD_ONLY;
        if (guildOnly && playerInfo::getClanName().empty())
            showMessage(text("groupsCopy42"));
        else
            groupsCopyHandler::SendCreateTeam(instanceId, guildOnly);
    });
    put(create, {MIDDLE - create->width() - 15, BUTTONS_Y});
    auto back =
        UiButton::create("ui/common/invite_upSkin.png", "ui/common/invite_downSkin.png", {}, text("groupsCopy14"));
    back->setTapHandler(std::move(onBack));
    put(back, {MIDDLE + 15, BUTTONS_Y});
}
