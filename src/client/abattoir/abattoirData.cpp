#include "client/abattoir/abattoirData.h"

#include "base/unbuilt.h"

namespace abattoirData {

std::set<int64_t> getFightOverTab() { return unbuilt<std::set<int64_t>>("abattoirData.getFightOverTab"); }
void AbattoirEncourageReceive(BuffPacket&) { unbuilt("abattoirData.AbattoirEncourageReceive"); }
void AbattoirRewardReceive(BuffPacket&) { unbuilt("abattoirData.AbattoirRewardReceive"); }
void AbattoirFightOverReceive(BuffPacket&) { unbuilt("abattoirData.AbattoirFightOverReceive"); }
void AbattoirFightOverNumReceive(BuffPacket&) { unbuilt("abattoirData.AbattoirFightOverNumReceive"); }

} // namespace abattoirData
