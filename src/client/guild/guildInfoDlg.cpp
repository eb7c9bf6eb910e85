#include "client/guild/guildInfoDlg.h"

#include "base/unbuilt.h"

guildInfoDlg::guildInfoDlg(const GuildRow&) { unbuilt("guildScene.guildInfoDlg"); }
