// The colosseum: model and messages.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace abattoirData {

void AbattoirEncourageReceive(BuffPacket& packet);
void AbattoirRewardReceive(BuffPacket& packet);
void AbattoirFightOverReceive(BuffPacket& packet);
void AbattoirFightOverNumReceive(BuffPacket& packet);

} // namespace abattoirData
