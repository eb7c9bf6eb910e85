// How far the player has come in the zodiac palaces; each login starts them afresh.
#pragma once

#include "localserver/answers/household.h"

namespace localserver {

struct Zodiac {
    int64_t passed = 0; // checkpoints
};
inline Zodiac zodiac;

} // namespace localserver
