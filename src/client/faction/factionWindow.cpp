/*
 * Reports the call by name through unbuilt and leaves the packet unread.
 */
#include "client/faction/factionWindow.h"

#include "base/unbuilt.h"

namespace factionWindow {

void endFaction(BuffPacket&) { unbuilt("factionWindow.endFaction"); }

} // namespace factionWindow
