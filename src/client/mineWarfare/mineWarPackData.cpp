#include "client/mineWarfare/mineWarPackData.h"

#include "base/unbuilt.h"

namespace mineWarPackData {

void receiveNullPlacePack(BuffPacket&) { unbuilt("mineWarPackData.receiveNullPlacePack"); }
void receiveAttackedNoticePack(BuffPacket&) { unbuilt("mineWarPackData.receiveAttackedNoticePack"); }

} // namespace mineWarPackData
