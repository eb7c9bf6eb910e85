// What a team's won battle has brought: stars, prizes, and experience for each member.
#pragma once

#include "base/lib/Common.h"
#include "native/BuffPacket.h"

using native::BuffPacket;

namespace GroupInstance {

void receiveBaoXinag(BuffPacket& packet); // the chest; it waits for the next settlement that is shown
void copiesReward(BuffPacket& packet);
void readRewards(Node& scene); // for as long as that is there

bool isTold();
void open(std::optional<int64_t> groundMap, std::function<void()> onClose); // over the running scene

} // namespace GroupInstance
