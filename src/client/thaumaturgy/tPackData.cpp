/*
 * receivingInfo passes its name to unbuilt and leaves the packet unread.
 */
#include "client/thaumaturgy/tPackData.h"

#include "base/unbuilt.h"

namespace tPackData {

void receivingInfo(BuffPacket&) { unbuilt("tPackData.receivingInfo"); }

} // namespace tPackData
