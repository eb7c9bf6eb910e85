// How active the player is today, and what the next award for it takes.
#pragma once

#include <cstdint>

namespace GuildEventData {

int64_t getUsedNum();      // uses of the counted activities today
int64_t getNumWangcheng(); // uses that the next award takes; 0: none is left today

} // namespace GuildEventData
