// Messages and state of the cross-server championship.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace CrossServerData {

void receiveOnGamePacket(BuffPacket& packet);
void receiveSignPacket(BuffPacket& packet);
void receiveStartPacket(BuffPacket& packet);
void receiveGamblePacket(BuffPacket& packet);
void receiveMyRecordPacket(BuffPacket& packet);
void receiveUpgradePacket(BuffPacket& packet);

} // namespace CrossServerData
