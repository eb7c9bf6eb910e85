// Messages and state of the server championship.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace championshipData {

void receiveOnGamePacket(BuffPacket& packet);
void receiveSignPacket(BuffPacket& packet);
void receiveStartPacket(BuffPacket& packet);
void receiveGamblePacket(BuffPacket& packet);
void receiveMyRecordPacket(BuffPacket& packet);
void receiveUpgradePacket(BuffPacket& packet);
void receivePickRewardPacket(BuffPacket& packet);

} // namespace championshipData
