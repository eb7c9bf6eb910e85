#include "client/instance/HeroicInstanceRecord.h"

#include "base/unbuilt.h"

namespace HeroicInstanceRecord {

void setHeroicInstancePass(int64_t) { unbuilt("HeroicInstanceRecord.setHeroicInstancePass"); }
void receiveHeroicInstanceRecord(BuffPacket&) { unbuilt("HeroicInstanceRecord.receiveHeroicInstanceRecord"); }
void receiveCityRefreshRecord(BuffPacket&) { unbuilt("HeroicInstanceRecord.receiveCityRefreshRecord"); }

} // namespace HeroicInstanceRecord
