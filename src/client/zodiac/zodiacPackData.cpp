#include "client/zodiac/zodiacPackData.h"

#include "client/unbuilt.h"

namespace zodiacPackData {

void receivePassCheckPoint(BuffPacket&) { unbuilt("zodiacPackData.receivePassCheckPoint"); }
void receiveEarningsPack(BuffPacket&) { unbuilt("zodiacPackData.receiveEarningsPack"); }

} // namespace zodiacPackData
