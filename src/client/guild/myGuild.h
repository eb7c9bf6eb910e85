// The window of the player's own guild: what it is at the left, four tabs at the right. Each tab has a file of its own
// with the function that builds its page anew: myGuild_members.cpp, myGuild_log.cpp, myGuild_activities.cpp and
// myGuild_applicants.cpp. A tap on a tab asks the server, and guildDlg.cpp passes the answer on to these functions.
#pragma once

#include "client/guild/guildWindow.h"
#include "native/BuffPacket.h"

struct GuildApplicant {
    int64_t id = 0;
    std::string name;
    int64_t lv = 0;
    int64_t arenaRank = 0; // from 0 on
    int64_t applyTime = 0;
};

struct GuildContribution {
    std::string name; // the member's
    int64_t value = 0;
};

class myGuildDlg : public GuildWindow {
  public:
    myGuildDlg();

    void createMemberList(); // as playerGuildInfo knows them
    void createLog(const std::vector<GuildContribution>& records);
    void createEvent();
    void createCheck(const std::vector<GuildApplicant>& applicants);
};
