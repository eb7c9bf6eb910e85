#include "client/altar/AltarRequestHandler.h"

#include "base/unbuilt.h"

namespace AltarRequestHandler {

void SendRefreshAltarStatusPacket() { unbuilt("AltarRequestHandler.SendRefreshAltarStatusPacket"); }

} // namespace AltarRequestHandler
