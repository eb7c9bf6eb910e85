#include "client/instance/instanceData.h"

#include "base/unbuilt.h"

namespace instanceData {

void receiveEnterFubenScore(BuffPacket&) { unbuilt("instanceData.receiveEnterFubenScore"); }
int64_t getInstanceCityID() { return unbuilt<int64_t>("instanceData.getInstanceCityID"); }

} // namespace instanceData
