// Catching gifts: how often the player may play today, and his best score.
#pragma once

#include "localserver/answers.h"

namespace localserver {

struct GiftCatching {
    int64_t runsLeft = 3, runs = 0;
    int64_t best = 0;
};
inline GiftCatching giftCatching;

} // namespace localserver
