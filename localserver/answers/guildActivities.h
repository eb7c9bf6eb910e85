// What the player's guild does together, as the local server plays it: the card game, the shrine, and the sealing of a
// fiend. Each login starts the day afresh.
#pragma once

#include "localserver/answers/household.h"

namespace localserver {

struct GuildActivities {
    struct { // the card game
        int64_t left = 6, played = 0;
        int64_t today = 0, best = 140, guild = 2360; // points
    } cards;

    struct Offering {
        int64_t time = 0;
        std::string name;
        int64_t kind = 0;
    };
    struct {
        int64_t level = 3, exp = 4930;
        bool hasOffered = false;
        std::vector<Offering> log; // the newest first
    } shrine;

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
