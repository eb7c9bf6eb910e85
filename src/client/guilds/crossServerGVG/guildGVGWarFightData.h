// One match of the guild war between servers.
//     auto session = std::make_shared<GuildGVGWarFightData>();
//     session->setData(packet);
//     guildGVGWarBattleWindow::showGuildWarBattleWindow(session);
#pragma once

#include "client/guilds/guild/WarMatch.h"

class GuildGVGWarFightData : public WarMatch {
  public:
    using WarMatch::WarMatch;

    void setData(BuffPacket& packet);  // of the weed-out, in which players drop out
    void setDataX(BuffPacket& packet); // of the bracket, in which stars count and nobody drops out
};
