#include "client/net/AltarRequestHandler.h"

#include "client/unbuilt.h"

namespace AltarRequestHandler {

void SendRefreshAltarStatusPacket() { unbuilt("AltarRequestHandler.SendRefreshAltarStatusPacket"); }

} // namespace AltarRequestHandler
