#include "client/smashEgg/smashEggData.h"

#include "base/unbuilt.h"

namespace smashEggData {

void receiveSmashEggRadioAwardInfo(BuffPacket&) { unbuilt("smashEggData.receiveSmashEggRadioAwardInfo"); }

} // namespace smashEggData
