// Writers of the item messages.
#pragma once

#include <cstdint>

namespace ItemsRequestHandler {

void SendShapeshiftChangePacket(int64_t value);

} // namespace ItemsRequestHandler
