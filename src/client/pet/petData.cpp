#include "client/pet/petData.h"

#include "base/unbuilt.h"

namespace petData {

void receiveChuZhanOrXiuXi(BuffPacket&) { unbuilt("petData.receiveChuZhanOrXiuXi"); }
void receivePetEggHeCheng(BuffPacket&) { unbuilt("petData.receivePetEggHeCheng"); }
void receivePetEggUse(BuffPacket&) { unbuilt("petData.receivePetEggUse"); }

} // namespace petData
