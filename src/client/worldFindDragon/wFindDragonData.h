// The card game.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace wFindDragonData {

void receiveUpdateCard(BuffPacket& packet);
void receiveChangeLuckUseTimes(BuffPacket& packet);
void receiveEnterPoint(BuffPacket& packet);
void receiveEnterExp(BuffPacket& packet);
void receiveEnterLevel(BuffPacket& packet);

} // namespace wFindDragonData
