// Activity tables and daily counters.
#pragma once

#include <cstdint>

namespace GuildEventData {

int64_t getUsedNum();
int64_t getNumWangcheng();

} // namespace GuildEventData
