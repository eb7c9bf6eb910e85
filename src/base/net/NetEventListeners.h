// Who reads which packet. A packet id has one reader, a plain function; a screen that takes an id over gives it up
// again, and no earlier reader comes back by itself.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <utility>
#include <vector>

using native::BuffPacket;

namespace NetEventListeners {

using Reader = void (*)(BuffPacket&);

void addEventListeners(int64_t packetId, Reader reader); // none: the id has no reader from now on
void addReaders(const std::vector<std::pair<int64_t, Reader>>& readers);
void removeEventListeners(int64_t packetId, Reader reader); // nothing unless this is the one
void dispatchNetPacket(BuffPacket& packet); // a reader that fails ends; the packet is logged and dropped

Reader readerOf(int64_t packetId);
std::vector<int64_t> registeredIds();

} // namespace NetEventListeners
