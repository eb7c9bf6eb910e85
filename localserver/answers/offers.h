// Offers that last a while: super value, the discount offer, the privilege pack, the rebate and the flower offering.
// Each login starts them afresh.
#pragma once

#include "localserver/answers.h"

#include <set>
#include <string>

namespace localserver {

struct Offers {
    std::set<int64_t> bought;         // of the super-value offers
    std::vector<std::string> ranking; // of those who recharged most
    int64_t place = 0;                // the player's own one in it, 0: none
    bool hasPlaceReward = false;      // has claimed it
    int64_t discount = 0;             // the offer that he may take, 0: none
    int64_t discountEnd = 0;          // on the server's clock
    bool discountWaits = false;       // until he has taken his awards
    std::vector<int64_t> packDays;    // of the privilege pack: 0 locked, 1 to be claimed, 2 claimed
    bool hasPack = false;             // has bought it
    std::map<int64_t, bool> rebates;  // whether they are claimed, by the days of the event
    int64_t offerings = 0;            // of flowers
};
inline Offers offers;

} // namespace localserver
