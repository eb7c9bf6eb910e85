#include "client/zodiac/zodiacPackData.h"

#include "base/unbuilt.h"
#include "client/zodiac/zodiacData.h"

namespace zodiacPackData {

void receivePassCheckPoint(BuffPacket& packet) { zodiacData::setUsedFubenID(packet.ReadUInt32()); }
void receiveEarningsPack(BuffPacket&) { unbuilt("zodiacPackData.receiveEarningsPack"); }

} // namespace zodiacPackData
