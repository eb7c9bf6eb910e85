// Readers of the lair messages.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace dragonLairPackData {

void updateTodayDragon(BuffPacket& packet);
void updateMaxRecord(BuffPacket& packet);
void receiveDragonDailyCrystal(BuffPacket& packet);
void receiveDragonEarnings(BuffPacket& packet);

} // namespace dragonLairPackData
