/*
 * Reports each call by name through unbuilt; the packets stay unread, and both menu flags are
 * whatever unbuilt<bool> yields.
 */
#include "client/eventNew/EventNewData.h"

#include "base/unbuilt.h"

namespace EventNewData {

void receiveEventList(BuffPacket&) { unbuilt("EventNewData.receiveEventList"); }
void receivePick(BuffPacket&) { unbuilt("EventNewData.receivePick"); }
bool getMenuOpen() { return unbuilt<bool>("EventNewData.getMenuOpen"); }
bool getMenuFlahing() { return unbuilt<bool>("EventNewData.getMenuFlahing"); }
void sendEventList() { unbuilt("EventNewData.sendEventList"); }

} // namespace EventNewData
