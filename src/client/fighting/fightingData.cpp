#include "client/fighting/fightingData.h"

#include "client/backpack/trainingData.h"
#include "client/birthChart/horoscopeData.h"

namespace fightingData {

void receiveTrainingData(BuffPacket& packet) { trainingData::receive(packet); }
void receiveHoroscopData(BuffPacket& packet) { horoscopeData::receiveWorn(packet); }

} // namespace fightingData
