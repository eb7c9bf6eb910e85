#include "client/guild/myGuild.h"

#include "base/common/GameString.h"
#include "base/unbuilt.h"
#include "client/guild/guildDlg.h"

myGuildDlg::myGuildDlg()
    : GuildWindow({{text("GuildTab_own"), nullptr}, {text("GuildTab_others"), guildScene::showGuildList}}) {
    unbuilt("guildScene.myGuildDlg");
}

void myGuildDlg::createMemberList() { unbuilt("guildScene.createMemberList"); }
void myGuildDlg::createLog(const std::vector<GuildContribution>&) { unbuilt("guildScene.createLog"); }
void myGuildDlg::createEvent() { unbuilt("guildScene.createEvent"); }
void myGuildDlg::createCheck(const std::vector<GuildApplicant>&) { unbuilt("guildScene.createCheck"); }
