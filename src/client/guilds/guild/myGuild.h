// The window of the player's own guild: what it is at the left, four tabs at the right. Each tab has a file of its own
// with the function that builds its page anew: myGuild_members.cpp, myGuild_log.cpp, myGuild_activities.cpp and
// myGuild_applicants.cpp. A tap on a tab asks the server, and guildScene.cpp passes the answer on to these functions.
#pragma once

#include "base/UiFrame/LPopMenu.h"
#include "client/guilds/guild/MemberList.h"
#include "client/guilds/guild/guildWindow.h"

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
    bool fitsRole() const; // or the player has another one in his guild now, and other buttons and tabs

    void createMemberList(); // as playerGuildInfo knows them
    void createLog(const std::vector<GuildContribution>& records);
    void createEvent();
    void createCheck(const std::vector<GuildApplicant>& applicants);

    void showBulletin(); // as playerGuildInfo knows it

  private:
    enum Page { MEMBERS, LOG, ACTIVITIES, APPLICANTS };
    static constexpr Size PAGE{660, 494};

    void showSummary();
    void addButtons();
    void addTabs();

    // --- What may be done with a member: myGuild_members.cpp
    void touchItemOnClick(const GuildMember& member, const Node& row);
    void onPopMenuTap(int entry);
    void expel();
    void changePost();

    // --- The ways into the activities: myGuild_activities.cpp
    static void onTipHandler(int activity);
    static void leaveFor(void (*dialog)(bool returnToGuild));

    const bool isChairman_, isOfficer_; // the player
    Ref<Node> summary_ = Node::create();
    Ref<engine::Label> bulletin_;
    Ref<TabRow> tabs_;
    Ref<MemberList> members_;
    Ref<GuildTable> applicants_;
    Ref<LPopMenu> menu_ = LPopMenu::create({});
    GuildMember touched_; // whom the menu is about

    inline static bool isOpenBefore = false; // an activity leads back here: the next window opens on their tab
};
