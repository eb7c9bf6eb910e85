// A guild that the player has looked up in the list: what it is, its introduction and its members.
#pragma once

#include "base/kit/modalWindow.h"
#include "client/guilds/guild/guildList.h"

struct GuildDetail;

class guildInfoDlg : public ModalWindow {
  public:
    explicit guildInfoDlg(const GuildRow& row); // allGuildsInfo knows the rest of it by now

  private:
    void addFacts(const GuildRow& row, const GuildDetail& guild);
};
