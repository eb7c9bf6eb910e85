#include "client/thaumaturgy/tPackData.h"

#include "client/unbuilt.h"

namespace tPackData {

void receivingInfo(BuffPacket&) { unbuilt("tPackData.receivingInfo"); }

} // namespace tPackData
