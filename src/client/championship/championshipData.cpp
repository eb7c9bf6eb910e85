#include "client/championship/championshipData.h"

#include "base/unbuilt.h"

namespace championshipData {

void receiveOnGamePacket(BuffPacket&) { unbuilt("championshipData.receiveOnGamePacket"); }
void receiveSignPacket(BuffPacket&) { unbuilt("championshipData.receiveSignPacket"); }
void receiveStartPacket(BuffPacket&) { unbuilt("championshipData.receiveStartPacket"); }
void receiveGamblePacket(BuffPacket&) { unbuilt("championshipData.receiveGamblePacket"); }
void receiveMyRecordPacket(BuffPacket&) { unbuilt("championshipData.receiveMyRecordPacket"); }
void receiveUpgradePacket(BuffPacket&) { unbuilt("championshipData.receiveUpgradePacket"); }
void receivePickRewardPacket(BuffPacket&) { unbuilt("championshipData.receivePickRewardPacket"); }

} // namespace championshipData
