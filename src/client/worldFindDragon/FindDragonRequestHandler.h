// Writers of the card game.
#pragma once

namespace FindDragonRequestHandler {

void SendLookCardStatusPacket();

} // namespace FindDragonRequestHandler
