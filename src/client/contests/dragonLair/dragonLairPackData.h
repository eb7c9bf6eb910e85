// Readers of the lair messages.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace dragonLairPackData {

void updateTodayDragon(BuffPacket& packet);
void updateMaxRecord(BuffPacket& packet);
void receiveDragonDailyCrystal(BuffPacket& packet);
void receiveDragonEarnings(BuffPacket& packet); // of each floor that was fought or swept
void receiveDragonRanking(BuffPacket& packet);

} // namespace dragonLairPackData
