// The list of guilds, five to a page; each page is asked for when it is first shown. Who has no guild applies here and
// founds one in the second tab; who has one finds the way back to it there.
#pragma once

#include "client/guild/guildWindow.h"
#include "native/BuffPacket.h"
#include "native/ZQDataList.h"

struct GuildRow {
    int64_t id = 0;
    std::string name, name2; // the guild's and its chairman's
    int64_t lv = 0;
    int64_t amount = 0; // of members
};

struct GuildPage {
    int64_t total = 0; // on all pages
    int64_t first = 0; // where this one begins, from 0 on
    std::vector<GuildRow> rows;
};

class guildDlg : public GuildWindow {
  public:
    guildDlg();

    void showPage(const GuildPage& page);  // of all guilds
    void showFound(const GuildPage& page); // of those that were searched for

  private:
    void fillPage(const GuildPage& page);
};
