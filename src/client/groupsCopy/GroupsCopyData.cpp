#include "client/groupsCopy/GroupsCopyData.h"

#include "client/unbuilt.h"

namespace GroupsCopyData {

void receiveTeamFull(BuffPacket&) { unbuilt("GroupsCopyData.receiveTeamFull"); }
void receiveTeammessage(BuffPacket&) { unbuilt("GroupsCopyData.receiveTeammessage"); }

} // namespace GroupsCopyData
