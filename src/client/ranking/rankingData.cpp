#include "client/ranking/rankingData.h"

#include "client/unbuilt.h"

namespace rankingData {

void receiveActiveRankings(BuffPacket&) { unbuilt("rankingData.receiveActiveRankings"); }

} // namespace rankingData
