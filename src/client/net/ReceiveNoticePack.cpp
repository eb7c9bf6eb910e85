#include "client/net/ReceiveNoticePack.h"

#include "client/unbuilt.h"

namespace ReceiveNoticePack {

void dragonLairNotice(BuffPacket&) { unbuilt("ReceiveNoticePack.dragonLairNotice"); }
void pellamNotice(BuffPacket&) { unbuilt("ReceiveNoticePack.pellamNotice"); }

} // namespace ReceiveNoticePack
