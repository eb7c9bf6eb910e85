// The colosseum: model and messages.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <set>

using native::BuffPacket;

namespace abattoirData {

std::set<int64_t> getFightOverTab(); // the stages fought today

void AbattoirEncourageReceive(BuffPacket& packet);
void AbattoirRewardReceive(BuffPacket& packet);
void AbattoirFightOverReceive(BuffPacket& packet);
void AbattoirFightOverNumReceive(BuffPacket& packet);

} // namespace abattoirData
