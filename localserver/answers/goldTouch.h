// How often the player has turned dragon coins into gold today. Each login starts the day afresh.
#pragma once

#include "localserver/answers/household.h"

namespace localserver {

inline int64_t goldTouches = 0;
Reply goldTouchesToday();

} // namespace localserver
