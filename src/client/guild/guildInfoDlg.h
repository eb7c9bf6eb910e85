// A guild that the player has looked up in the list: its officers, its introduction and its members.
#pragma once

#include "base/kit/modalWindow.h"
#include "client/guild/guildList.h"

class guildInfoDlg : public ModalWindow {
  public:
    explicit guildInfoDlg(const GuildRow& row); // allGuildsInfo knows the rest of it by now
};
