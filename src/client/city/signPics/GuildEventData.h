// How active the player is today, and what the next award for it takes. The server counts.
#pragma once

#include "engine/node.h"

#include <cstdint>
#include <functional>

namespace GuildEventData {

int64_t getUsedNum();      // uses of the counted activities today
int64_t getNumWangcheng(); // uses that the next award takes; 0: none is left today
int64_t getNumPaizi();     // medals that come with it
bool isAwardDue();

// Calls whenever one of these may have changed, as long as the node is there.
void follow(engine::Node& owner, const std::function<void()>& changed);

} // namespace GuildEventData
