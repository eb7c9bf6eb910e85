#include "client/guild/guildList.h"

#include "base/common/GameString.h"
#include "base/unbuilt.h"

guildDlg::guildDlg()
    : GuildWindow({{text("GuildTab_list"), nullptr}}) {
    unbuilt("guildScene.guildDlg");
}
void guildDlg::showPage(const GuildPage&) {}
void guildDlg::showFound(const GuildPage&) {}
