#include "client/fighting/fightingData.h"

#include "base/unbuilt.h"

namespace fightingData {

void receiveTrainingData(BuffPacket&) { unbuilt("fightingData.receiveTrainingData"); }
void receiveHoroscopData(BuffPacket&) { unbuilt("fightingData.receiveHoroscopData"); }

} // namespace fightingData
