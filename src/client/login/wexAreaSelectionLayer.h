// The choice of a server by region.
#pragma once

#include "native/BuffPacket.h"

#include <functional>

using native::BuffPacket;

namespace wexAreaSelectionLayer {

void serverListInfo(BuffPacket& packet, std::function<void()> onFail);
void close();

} // namespace wexAreaSelectionLayer
