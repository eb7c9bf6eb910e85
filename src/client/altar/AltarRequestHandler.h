// Writers of the altar messages.
#pragma once

namespace AltarRequestHandler {

void SendRefreshAltarStatusPacket();

} // namespace AltarRequestHandler
