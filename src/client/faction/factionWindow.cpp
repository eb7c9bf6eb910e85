#include "client/faction/factionWindow.h"

#include "client/unbuilt.h"

namespace factionWindow {

void endFaction(BuffPacket&) { unbuilt("factionWindow.endFaction"); }

} // namespace factionWindow
