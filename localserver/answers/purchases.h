// What the player has paid for, which outlasts his logins.
#pragma once

#include "localserver/answers.h"

namespace localserver {

struct Vip {
    int64_t level = 0, exp = 0;
};
inline Vip vip;
constexpr int64_t VIP_STEP = 800; // from each level to the next
Reply vipToday();
Replies gainVip(int64_t experience);
Replies moreTimes(int64_t vipBefore); // that his new level adds to what he may do today

inline int64_t boughtCoins = 0; // in all

Replies firstRecharge(); // opens its gifts; nothing when he has recharged before

} // namespace localserver
