#include "client/city/signPics/GuildEvent.h"

#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/staticData/itemTables.h"
#include "client/city/signPics/HubWindow.h"
#include "client/guilds/crossServerGVG/guildGVGWarData.h"
#include "client/guilds/crossServerGVG/guildGVGWarHandler.h"
#include "client/guilds/guild/findDragonDlg.h"
#include "client/guilds/guild/guildActivities.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "client/guilds/guild/sacrificeDlg.h"
#include "client/guilds/guild/sealFiendDlg.h"
#include "client/world/worldBoss/dailyDlg.h"
#include "native/ZQDataList.h"

namespace {

constexpr float ROW = 93, ROW_GAP = 4;
constexpr int64_t BOSS_ICON = 3;

// What the table's links lead to; any other one, or none, is the guild boss.
enum Link : int64_t { Shrine = 62, SealFiend = 64, GuildWar = 70, CardGame = 79, WarBetweenServers = 302 };

bool runsNow(const commonData::GuildEvent& activity) {
    if (!activity.gEventLink)
        return dailyDlg::today().guildBoss;
    return (activity.gEventLink == GuildWar && dailyDlg::today().guildBattle) ||
           (activity.gEventLink == WarBetweenServers &&
            guildGVGWarData::getActivityNoticeStatus() > guildGVGWarData::SIGN_UP);
}

std::string bossDays() {
    auto name = [](int64_t day) { return text("GUILD_BOSS_TIME", day % 7 + 1); };
    return format(text("GUILD_BOSS_TIME1_AND_TIME2"), name(playerGuildInfo::getPlayerGuildBossTime1()),
                  name(playerGuildInfo::getPlayerGuildBossTime2()));
}

// What the rows lean on. It comes a moment after the city, and others may change it.
struct GuildState {
    std::optional<int64_t> level = playerGuildInfo::getPlayerGuildLevel();
    std::string bossDays = ::bossDays();

    friend bool operator==(const GuildState&, const GuildState&) = default;
};

class GuildTab : public HubWindow {
  public:
    GuildTab();

  private:
    void showActivities();
    void fill(Node& row, const commonData::GuildEvent& activity);
    void enter(std::optional<int64_t> link);

    GuildState shown_;
    Ref<native::ZQDataList> list_ = native::ZQDataList::create(CONTENT, {CONTENT.width, ROW}, false);
};

GuildTab::GuildTab()
    : HubWindow(Tab::Guild) {
    panel().addChild(list_);
    showActivities();
    playerGuildInfo::events().addEventListener(*this, playerGuildInfo::NewDetail, [this] {
        if (const GuildState now; now != shown_) {
            shown_ = now;
            showActivities();
            if (!playerGuildInfo::hasGuild())
                showMessage(text("MyClan_Tip_NotGuild"));
        }
    });

    playerGuildInfo::requestPlayerGuildInfo(); // he may have been taken in meanwhile
    if (guildGVGWarData::getActivityNoticeStatus() == guildGVGWarData::WEED_OUT)
        guildGVGWarHandler::sendGVGReportPack();
}

void GuildTab::showActivities() {
    std::vector<const commonData::GuildEvent*> open;
    for (const auto& [id, activity] : commonData::guildEventInfo())
        if (shown_.level && activity->gEventGuildLv <= *shown_.level)
            open.push_back(activity);

    list_->removeAll();
    for (size_t i = 0; i < commonData::guildEventInfo().size(); ++i) { // the others' places stay empty
        auto row = native::ZQDataListItem::create();
        addRowGround(*row, i, {CONTENT.width, ROW - ROW_GAP});
        if (i < open.size())
            fill(*row, *open[i]);
        list_->addDataItem(row);
    }
    list_->reloadData();
}

void GuildTab::fill(Node& row, const commonData::GuildEvent& activity) {
    constexpr float MIDDLE = (ROW - ROW_GAP) / 2, ICON = 56, WORDS = 116, DAYS = 560, BUTTON = 870;
    row.put(engine::Sprite::create("ui/SignPics/n/icon" + std::to_string(activity.gEventIcon) + "_disabledSkin.png"),
            {ICON, MIDDLE});
    putLine(row, activity.gEventName, {WORDS, MIDDLE + 18}, DAYS - WORDS - 20, FONT_SM_SIZE, ccLYELLOW, {0, 0.5F});
    putLine(row, activity.gEventDes, {WORDS, MIDDLE - 18}, BUTTON - WORDS - 90, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
    if (activity.gEventIcon == BOSS_ICON)
        putLine(row, shown_.bossDays, {DAYS, MIDDLE + 18}, BUTTON - DAYS - 90, FONT_SMM_SIZE, ccGREEN, {0, 0.5F});
    if (runsNow(activity))
        row.put(hubGlow(1), {BUTTON, MIDDLE});
    auto enterIt =
        LButton::create("ui/common/redBtn0.png",
                        {.down = "ui/common/redBtn1.png", .caption = activity.gEventButton, .fontSize = FONT_SMM_SIZE});
    enterIt->setTapHandler([this, link = activity.gEventLink] { enter(link); });
    row.put(enterIt, {BUTTON, MIDDLE}, {.anchor = {{0.5F, 0.5F}}});
}

void GuildTab::enter(std::optional<int64_t> link) {
    switch (link.value_or(0)) {
    case Shrine:
        return leaveFor([] { sacrificeScene::pushScene(); });
    case SealFiend:
        return leaveFor([] { sealFiendScene::pushScene(); });
    case CardGame:
        return leaveFor([] { findDragonScene::pushScene(); });
    case GuildWar:
        return leaveFor(guildActivities::enterGuildWar);
    case WarBetweenServers:
        return leaveFor(guildActivities::enterGuildWarBetweenServers);
    default: // its map takes the place of the scene, with this window
        guildActivities::enterGuildBoss();
    }
}

} // namespace

namespace GuildEvent {

void pushScene() {
    showInHub<GuildTab>();
    if (!playerGuildInfo::hasGuild())
        showMessage(text("MyClan_Tip_NotGuild"));
}

} // namespace GuildEvent
