// The player's meditation; each login starts it afresh.
#pragma once

#include "localserver/answers/household.h"

namespace localserver {

struct Meditation {
    int64_t fullAt = 0;                            // a moment of the device's clock
    int64_t quickeningsLeft = 12, quickenings = 0; // today
};
inline Meditation meditation;
Replies meditationToday();

} // namespace localserver
