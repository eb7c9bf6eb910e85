// What the player's guild does together, as the local server plays it: the card game, the shrine, and the sealing of a
// fiend. Each login starts the day afresh.
#pragma once

#include "localserver/answers/household.h"
#include "localserver/answers/shrine.h"

namespace localserver {

struct GuildActivities {
    struct { // the card game
        int64_t left = 6, played = 0;
        int64_t today = 0, best = 140, guild = 2360; // points
    } cards;

    Shrine shrine{.level = 3, .exp = 4930};

    struct Sealer {
        int64_t role = 0; // 0: a summoned ally
        std::string name;
    };
    struct {
        int64_t left = 3;
        std::vector<Sealer> sealers; // the first one leads
    } fiend;
};
inline GuildActivities guildActivities;

} // namespace localserver
