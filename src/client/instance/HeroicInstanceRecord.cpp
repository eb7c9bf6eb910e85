#include "client/instance/HeroicInstanceRecord.h"

#include "base/unbuilt.h"

namespace HeroicInstanceRecord {

void receiveHeroicInstanceRecord(BuffPacket&) { unbuilt("HeroicInstanceRecord.receiveHeroicInstanceRecord"); }
void receiveCityRefreshRecord(BuffPacket&) { unbuilt("HeroicInstanceRecord.receiveCityRefreshRecord"); }

} // namespace HeroicInstanceRecord
