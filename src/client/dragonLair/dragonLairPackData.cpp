/*
 * Takes four kinds of message, passes the name of the reader to unbuilt and leaves the packet
 * unread.
 */
#include "client/dragonLair/dragonLairPackData.h"

#include "base/unbuilt.h"

namespace dragonLairPackData {

void updateTodayDragon(BuffPacket&) { unbuilt("dragonLairPackData.updateTodayDragon"); }
void updateMaxRecord(BuffPacket&) { unbuilt("dragonLairPackData.updateMaxRecord"); }
void receiveDragonDailyCrystal(BuffPacket&) { unbuilt("dragonLairPackData.receiveDragonDailyCrystal"); }
void receiveDragonEarnings(BuffPacket&) { unbuilt("dragonLairPackData.receiveDragonEarnings"); }

} // namespace dragonLairPackData
