// How often the player may still turn dragon coins into gold today. Each login starts the day afresh.
#pragma once

#include "localserver/answers/household.h"

namespace localserver {

struct GoldTouches {
    int64_t left = 6, used = 0;
};
inline GoldTouches goldTouches;
Reply goldTouchesToday();

} // namespace localserver
