// The list of guilds, five to a page; a page is made and asked for when it is first shown. Who has no guild applies
// here and founds one in the second tab; who has one finds the way back to it there.
#pragma once

#include "client/guilds/guild/guildWindow.h"
#include "engine/editBox.h"
#include "native/ZQDataList.h"

struct GuildRow {
    int64_t id = 0;
    std::string name, name2; // the guild's and its chairman's
    int64_t lv = 0;
    int64_t amount = 0; // of members
};

struct GuildPage {
    int64_t total = 0; // of guilds on all pages
    int64_t first = 0; // where this one begins, from 0 on
    std::vector<GuildRow> rows;
};

class guildDlg : public GuildWindow {
  public:
    guildDlg();
    bool fitsPlayer() const; // or he has come into a guild since, or out of one

    void showPage(const GuildPage& page);  // of all guilds
    void showFound(const GuildPage& page); // of those that were searched for; the first one is that of a new search

  private:
    static std::vector<TabRow::Tab> tabs(guildDlg* window);
    void addList();
    void addFoundation();
    void showTab(const Ref<Node>& shown);

    void searchAndSaiXuanFunc(); // searches, or shows all guilds again
    void updateSearchBtn(bool isFound);
    void updateGuildList(); // an empty one, until its first page comes
    void fillPage(const GuildPage& page);
    void onListPageTurn(int64_t page);
    Ref<Node> createRow(const GuildRow& guild, int64_t place) const;

    static constexpr int64_t FOUNDATION_PRICE = 100000; // in gold
    void createGuild();

    const bool isMembers_; // the player has a guild
    Ref<Node> listTab_ = Node::create(), foundationTab_ = Node::create();
    Ref<native::ZQDataList> guildList_; // none until the first page has come
    int64_t pageCount_ = 0;
    Ref<LButton> search_;
    bool showsFound_ = false;
    Ref<engine::EditBox> name_;
};
