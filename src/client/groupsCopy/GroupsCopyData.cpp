#include "client/groupsCopy/GroupsCopyData.h"

#include "base/unbuilt.h"

namespace GroupsCopyData {

void receiveTeamFull(BuffPacket&) { unbuilt("GroupsCopyData.receiveTeamFull"); }
void receiveTeammessage(BuffPacket&) { unbuilt("GroupsCopyData.receiveTeammessage"); }

} // namespace GroupsCopyData
