// The road of the convoys: the player's among those of his neighbours in the arena, who rob each other and him, and the
// pool that summons the queen. Each login starts it afresh.
#pragma once

#include "localserver/answers.h"

#include <string>

namespace localserver {

struct Convoy {
    int64_t owner = 0; // the second half of his id
    std::string name, guild;
    int64_t level = 1;
    int64_t grade = 1;
    int64_t start = 0;
    int64_t robberies = 0;
    bool isRobbedByPlayer = false;
    std::string guard = {};
};

struct ConvoyRoad {
    std::vector<Convoy> convoys;
    int64_t grade = 1;                            // of the player's next one
    int64_t convoysLeft = 0, convoysSent = 0;     // his today
    int64_t robberiesLeft = 0, robberiesDone = 0; // his too
    int64_t refreshes = 0, inspiration = 0;       // the latter in percent
    int64_t robbers = 0;                          // who have come for his convoy
    int64_t pool = 0, queenLeaves = 0;
    struct Payer {
        std::string name;
        int64_t amount = 0, head = 0;
    };
    std::vector<Payer> payers;

    Convoy* find(int64_t owner);
};
inline ConvoyRoad road;

Replies inspireConvoys();
Replies ownConvoyArrives(); // nothing when there is none

// What happens by itself.
Replies ownConvoyIsRobbed(int64_t robberLevel); // or beats the robber
Replies roadMoment();

} // namespace localserver
