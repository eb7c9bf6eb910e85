#include "client/net/ItemsRequestHandler.h"

#include "client/unbuilt.h"

namespace ItemsRequestHandler {

void SendShapeshiftChangePacket(int64_t) { unbuilt("ItemsRequestHandler.SendShapeshiftChangePacket"); }

} // namespace ItemsRequestHandler
