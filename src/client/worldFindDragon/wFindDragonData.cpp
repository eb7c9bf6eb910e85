#include "client/worldFindDragon/wFindDragonData.h"

#include "base/common/playerInfo.h"
#include "base/unbuilt.h"

namespace wFindDragonData {

void receiveUpdateCard(BuffPacket&) { unbuilt("wFindDragonData.receiveUpdateCard"); }
void receiveChangeLuckUseTimes(BuffPacket&) { unbuilt("wFindDragonData.receiveChangeLuckUseTimes"); }
void receiveEnterPoint(BuffPacket& packet) { playerInfo::setEnterPoint(packet.ReadUInt16()); }
void receiveEnterExp(BuffPacket&) { unbuilt("wFindDragonData.receiveEnterExp"); }
void receiveEnterLevel(BuffPacket&) { unbuilt("wFindDragonData.receiveEnterLevel"); }

} // namespace wFindDragonData
