#include "client/altar/altarData.h"

#include "base/unbuilt.h"

namespace altarData {

void receiveAltarData(BuffPacket&) { unbuilt("altarData.receiveAltarData"); }
void receiveQuality(BuffPacket&) { unbuilt("altarData.receiveQuality"); }
int64_t getPillarCanUseNum() { return unbuilt<int64_t>("altarData.getPillarCanUseNum"); }
int64_t getOpenedPillarsNum() { return unbuilt<int64_t>("altarData.getOpenedPillarsNum"); }
int64_t getSummonedOrCoolDownPillarsNum() { return unbuilt<int64_t>("altarData.getSummonedOrCoolDownPillarsNum"); }

} // namespace altarData
