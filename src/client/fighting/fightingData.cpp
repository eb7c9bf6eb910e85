#include "client/fighting/fightingData.h"

#include "base/unbuilt.h"
#include "client/backpack/trainingData.h"

namespace fightingData {

void receiveTrainingData(BuffPacket& packet) { trainingData::receive(packet); }
void receiveHoroscopData(BuffPacket&) { unbuilt("fightingData.receiveHoroscopData"); }

} // namespace fightingData
