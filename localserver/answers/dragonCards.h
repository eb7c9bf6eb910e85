// The dragon card game, as the local server deals it; each login starts its day afresh.
#pragma once

#include "client/world/worldFindDragon/CardTable.h"
#include "localserver/answers/household.h"

#include <optional>

namespace localserver {

struct DragonCards {
    int64_t draws = 3, drawn = 0;        // today
    int64_t changes = 4, changed = 0;    // of luck, free ones
    int64_t level = 2, experience = 400; // the player's in this game

    struct Draw {
        CardTable::Cards cards{};
        int64_t changes = 0; // that it has seen
    };
    std::optional<Draw> single; // until the player confirms them
    std::vector<Draw> batch;
};
inline DragonCards dragonCards;
Replies dragonCardsToday();

} // namespace localserver
