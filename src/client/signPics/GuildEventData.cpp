#include "client/signPics/GuildEventData.h"

#include "client/unbuilt.h"

namespace GuildEventData {

int64_t getUsedNum() { return unbuilt<int64_t>("GuildEventData.getUsedNum"); }
int64_t getNumWangcheng() { return unbuilt<int64_t>("GuildEventData.getNumWangcheng"); }

} // namespace GuildEventData
