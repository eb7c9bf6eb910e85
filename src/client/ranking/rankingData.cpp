#include "client/ranking/rankingData.h"

#include "base/unbuilt.h"

namespace rankingData {

void receiveActiveRankings(BuffPacket&) { unbuilt("rankingData.receiveActiveRankings"); }

} // namespace rankingData
