#include "client/worldFindDragon/FindDragonRequestHandler.h"

#include "base/unbuilt.h"

namespace FindDragonRequestHandler {

void SendLookCardStatusPacket() { unbuilt("FindDragonRequestHandler.SendLookCardStatusPacket"); }

} // namespace FindDragonRequestHandler
