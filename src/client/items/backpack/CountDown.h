// The countdown to the next online-stamina reward.
#pragma once

#include "engine/node.h"

using engine::Node;
using engine::Ref;

namespace CountDown {

Ref<Node> create(); // the badge under its menu entry, placed by its lower left corner
void startTime();
void stopTime();
void release();
void removeTime();
void receiveOnlineTiLiReward(); // the entry was tapped
int64_t claimedTiLi();          // by the last such tap; the next reward may be promised before its answer

} // namespace CountDown
