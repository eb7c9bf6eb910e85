// Readers of the cross-server guild war.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace guildGVGWarDataPack {

void receiveGVGOpenPack(BuffPacket& packet);
void receiveGVGReportPack(BuffPacket& packet);
void receiveWeedOutListPack(BuffPacket& packet);
void receiveGVGPushPack(BuffPacket& packet);

} // namespace guildGVGWarDataPack
