#include "client/zodiac/zodiacPackData.h"

#include "base/unbuilt.h"

namespace zodiacPackData {

void receivePassCheckPoint(BuffPacket&) { unbuilt("zodiacPackData.receivePassCheckPoint"); }
void receiveEarningsPack(BuffPacket&) { unbuilt("zodiacPackData.receiveEarningsPack"); }

} // namespace zodiacPackData
