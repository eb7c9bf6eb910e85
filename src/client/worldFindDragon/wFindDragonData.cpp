#include "client/worldFindDragon/wFindDragonData.h"

#include "base/unbuilt.h"

namespace wFindDragonData {

void receiveUpdateCard(BuffPacket&) { unbuilt("wFindDragonData.receiveUpdateCard"); }
void receiveChangeLuckUseTimes(BuffPacket&) { unbuilt("wFindDragonData.receiveChangeLuckUseTimes"); }
void receiveEnterPoint(BuffPacket&) { unbuilt("wFindDragonData.receiveEnterPoint"); }
void receiveEnterExp(BuffPacket&) { unbuilt("wFindDragonData.receiveEnterExp"); }
void receiveEnterLevel(BuffPacket&) { unbuilt("wFindDragonData.receiveEnterLevel"); }

} // namespace wFindDragonData
