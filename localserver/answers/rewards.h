// Gives the player what the tables call a reward: "1|20000,11|0|6335|5".
//
//     if (!giveRewards(row.reward))
//         return Replies(Reply(kEventNewPickID).u8(NoRoom));
//     return household.tell(Reply(kEventNewPickID).u8(Picked));
#pragma once

#include "client/offers/eventNew/packetIds.h"

#include <cstdint>

#include <string>

namespace localserver {

bool giveRewards(const std::string& rewards); // false, and nothing given, when the bag has no room

void givePoints(int64_t code, int64_t amount); // what no bag holds, as GIFT_PACKAGE_TXT counts it

} // namespace localserver
