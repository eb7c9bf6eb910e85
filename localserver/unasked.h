// What a server has to send although nobody has asked for it, and in which order: all that the client can't do without.
// Everything else that it shows, it asks for.
//
// The order of two packets matters in five places only:
//   - a login begins with the player (200) and ends with his partners (201);
//   - the player enters a city (300) before others appear there (301);
//   - what the player owns changes before the result that tells of it is here: items (832, 833), crystals (1243);
//   - lists that lean on another one come after it: 604 after 603, 835 after 830, 853 after 850, 1240 after 1241;
//   - a boss agrees to a fight (1478, 1456) before its record comes.
#pragma once

#include "localserver/answers.h"

namespace localserver {

bool isUnasked(int64_t packetId, int64_t afterRequest); // a server sends it with the answer, though nobody has asked
bool goesFirst(int64_t packetId);

// How far a server goes below what the prepared answers give. The client has to do with each of them, and the whole
// suite runs so with  SERVER=reversed,alone,late ./check
struct Strictness {
    bool reversed = false; // the packets of an answer come last one first, where their order doesn't matter
    bool alone = false;    // the answer comes without what no list names
    double delay = 0;      // seconds until a packet leaves, each by itself; "late" stands for a slow line's

    static Strictness wanted(); // by the environment
    Replies apply(int64_t request, Replies answer) const;
};

} // namespace localserver
