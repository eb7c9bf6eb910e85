// One match of the server's guild war.
#pragma once

#include "client/guilds/guild/WarMatch.h"

class GuildWarFightData : public WarMatch {
  public:
    using WarMatch::WarMatch;

    void setData(BuffPacket& packet);
};
