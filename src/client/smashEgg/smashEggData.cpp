#include "client/smashEgg/smashEggData.h"

#include "client/unbuilt.h"

namespace smashEggData {

void receiveSmashEggRadioAwardInfo(BuffPacket&) { unbuilt("smashEggData.receiveSmashEggRadioAwardInfo"); }

} // namespace smashEggData
