// The tab of the guild's activities, which open one by one as it rises.
#include "base/UiFrame/LShowInformationDlg.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/kit/tip.h"
#include "base/kit/valueBar.h"
#include "base/ui/UiHyperLable.h"
#include "client/guilds/guild/findDragonDlg.h"
#include "client/guilds/guild/guildActivities.h"
#include "client/guilds/guild/guildScene.h"
#include "client/guilds/guild/myGuild.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "client/guilds/guild/sacrificeDlg.h"
#include "client/guilds/guild/sealFiendDlg.h"

namespace {

enum Activity { SHRINE = 1, WAR, FIEND, BOSS, WAR_BETWEEN_SERVERS, DRAGONS };
struct Entry {
    int activity, icon;
    int64_t level; // of the guild that opens it
};
constexpr Entry ENTRIES[] = {{SHRINE, 1, 1}, {WAR, 5, 2}, {FIEND, 2, 3}, {BOSS, 3, 4}, {WAR_BETWEEN_SERVERS, 6, 4},
                             {DRAGONS, 4, 5}};

void addLevel(Node& page, Size size) {
    constexpr float LEFT = 20, LINE_Y = 44, BAR_Y = 84;
    const GuildDetail& guild = playerGuildInfo::getPlayerGuildDetail();
    page.put(HyperLable::create(format(text("MyClan_currLevel"), guild.lv)), {LEFT, size.height - LINE_Y});
    const int64_t most = guild.maxExp(); // 0: it can't rise any more
    if (most > 0)
        page.put(HyperLable::create(format(text("MyClan_alsoNeed"), most - guild.guildExp, guild.lv + 1)),
                 {size.width * 0.36F, size.height - LINE_Y});
    auto bar = ValueBar::create("ui/common/progress_bar_1.png", "ui/common/progress_bar_2.png");
    bar->show(guild.guildExp, most, guild.expText());
    page.put(bar, {size.width / 2, size.height - BAR_Y});
}

} // namespace

void myGuildDlg::createEvent() {
    constexpr float TITLE_GAP = 18, FIRST_ROW = 300, ROW = 178, COLUMNS = 3;
    Node& page = tabs_->page(ACTIVITIES);
    page.removeAllChildren();
    addLevel(page, PAGE);

    Vec2 middle{PAGE.width / COLUMNS / 2, FIRST_ROW};
    for (const Entry& entry : ENTRIES) {
        const bool isOpen = playerGuildInfo::getPlayerGuildLevel().value_or(0) >= entry.level;
        auto icon =
            LButton::create(format("ui/SignPics/n/icon%d_disabledSkin.png", entry.icon), {.greyFaces = !isOpen});
        icon->setTapHandler([activity = entry.activity, isOpen](LButton& icon) {
            showInformationDlg(text("MyClan_EventTip", activity),
                               {.point = icon.toScreen().apply({icon.width() / 2, icon.height()}),
                                .isOver = true,
                                .onButton =
                                    [activity, isOpen] {
                                        closeTip();
                                        isOpen ? onTipHandler(activity) : showMessage(text("BesetWindow_noOpen"));
                                    },
                                .buttonText = text(isOpen ? "SignPicsBtn_enter" : "BesetWindow_noOpen")});
        });
        page.put(icon, middle - Vec2{icon->width() / 2, icon->height() / 2});
        putLine(page, text("ClanActivity_titleName", entry.activity), middle - Vec2{0, icon->height() / 2 + TITLE_GAP},
                PAGE.width / COLUMNS - 10, FONT_SMM_SIZE, isOpen ? ccLYELLOW : ccGRAY);
        middle.x += PAGE.width / COLUMNS;
        if (middle.x > PAGE.width)
            middle = {PAGE.width / COLUMNS / 2, FIRST_ROW - ROW};
    }
}

void myGuildDlg::onTipHandler(int activity) {
    switch (activity) {
    case SHRINE:
        return leaveFor(sacrificeScene::pushScene);
    case FIEND:
        return leaveFor(sealFiendScene::pushScene);
    case DRAGONS:
        return leaveFor(findDragonScene::pushScene);
    case BOSS: // his map takes the place of the scene, this window included, but only while he is there
        guildActivities::enterGuildBoss();
        return;
    case WAR:
        guildScene::popScene();
        return guildActivities::enterGuildWar();
    default:
        guildScene::popScene();
        guildActivities::enterGuildWarBetweenServers();
    }
}

void myGuildDlg::leaveFor(void (*dialog)(bool returnToGuild)) {
    isOpenBefore = true;
    guildScene::popScene();
    dialog(true);
}
