/*
 * Takes four kinds of message, passes the name of the reader to unbuilt and consumes nothing from
 * the packet.
 */
#include "client/crossServerGVG/guildGVGWarDataPack.h"

#include "base/unbuilt.h"

namespace guildGVGWarDataPack {

void receiveGVGOpenPack(BuffPacket&) { unbuilt("guildGVGWarDataPack.receiveGVGOpenPack"); }
void receiveGVGReportPack(BuffPacket&) { unbuilt("guildGVGWarDataPack.receiveGVGReportPack"); }
void receiveWeedOutListPack(BuffPacket&) { unbuilt("guildGVGWarDataPack.receiveWeedOutListPack"); }
void receiveGVGPushPack(BuffPacket&) { unbuilt("guildGVGWarDataPack.receiveGVGPushPack"); }

} // namespace guildGVGWarDataPack
