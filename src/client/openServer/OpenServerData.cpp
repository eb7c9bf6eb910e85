#include "client/openServer/OpenServerData.h"

#include "base/unbuilt.h"

namespace OpenServerData {

void receiveOpenTime(BuffPacket&) { unbuilt("OpenServerData.receiveOpenTime"); }
void receiveRechargeValue(BuffPacket&) { unbuilt("OpenServerData.receiveRechargeValue"); }
void receiveEventList(BuffPacket&) { unbuilt("OpenServerData.receiveEventList"); }
void sendOpenTime() { unbuilt("OpenServerData.sendOpenTime"); }
void sendRechargeValue() { unbuilt("OpenServerData.sendRechargeValue"); }
void sendEventList() { unbuilt("OpenServerData.sendEventList"); }
bool getMenuOpen() { return unbuilt<bool>("OpenServerData.getMenuOpen"); }
bool getMenuFlahing() { return unbuilt<bool>("OpenServerData.getMenuFlahing"); }

} // namespace OpenServerData
