/*
 * Both functions hand their own qualified name to unbuilt, and the packet stays unread.
 */
#include "client/staticData/instanceData.h"

#include "client/unbuilt.h"

namespace instanceData {

void receiveEnterFubenScore(BuffPacket&) { unbuilt("instanceData.receiveEnterFubenScore"); }
int64_t getInstanceCityID() { return unbuilt<int64_t>("instanceData.getInstanceCityID"); }

} // namespace instanceData
