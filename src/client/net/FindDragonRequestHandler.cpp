#include "client/net/FindDragonRequestHandler.h"

#include "client/unbuilt.h"

namespace FindDragonRequestHandler {

void SendLookCardStatusPacket() { unbuilt("FindDragonRequestHandler.SendLookCardStatusPacket"); }

} // namespace FindDragonRequestHandler
