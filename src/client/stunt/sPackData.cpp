#include "client/stunt/sPackData.h"

#include "base/unbuilt.h"

namespace sPackData {

void playerStuntInfo(BuffPacket&) { unbuilt("sPackData.playerStuntInfo"); }
void updateWuHunInfo(BuffPacket&) { unbuilt("sPackData.updateWuHunInfo"); }

} // namespace sPackData
