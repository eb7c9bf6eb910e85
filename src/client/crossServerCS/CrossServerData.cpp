/*
 * Takes six kinds of message and reads none of them: each function passes its own name to unbuilt,
 * so the packet's read position stays where the caller left it.
 */
#include "client/crossServerCS/CrossServerData.h"

#include "base/unbuilt.h"

namespace CrossServerData {

void receiveOnGamePacket(BuffPacket&) { unbuilt("CrossServerData.receiveOnGamePacket"); }
void receiveSignPacket(BuffPacket&) { unbuilt("CrossServerData.receiveSignPacket"); }
void receiveStartPacket(BuffPacket&) { unbuilt("CrossServerData.receiveStartPacket"); }
void receiveGamblePacket(BuffPacket&) { unbuilt("CrossServerData.receiveGamblePacket"); }
void receiveMyRecordPacket(BuffPacket&) { unbuilt("CrossServerData.receiveMyRecordPacket"); }
void receiveUpgradePacket(BuffPacket&) { unbuilt("CrossServerData.receiveUpgradePacket"); }

} // namespace CrossServerData
