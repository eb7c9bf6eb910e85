// Who reads which packet. A packet id has one reader of the session or the scene, a plain function. Readers of an open
// window go before it, the newest window first, until it closes: they are registered by readWhile() (base/kit/).
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <functional>
#include <utility>
#include <vector>

using native::BuffPacket;

namespace NetEventListeners {

using Reader = void (*)(BuffPacket&);

void addEventListeners(int64_t packetId, Reader reader); // none: the id has no such reader from now on
void addReaders(const std::vector<std::pair<int64_t, Reader>>& readers);
void removeEventListeners(int64_t packetId, Reader reader); // nothing unless this is the one
void dispatchNetPacket(BuffPacket& packet); // a reader that fails ends; the packet is logged and dropped

using WindowReader = std::function<void(BuffPacket&)>;
using Token = int64_t;
Token addWindowReader(int64_t packetId, WindowReader reader);
void removeWindowReader(int64_t packetId, Token token);

bool hasReader(int64_t packetId);
Reader readerOf(int64_t packetId); // of the session or the scene
std::vector<int64_t> registeredIds();
size_t windowReaderCount();

} // namespace NetEventListeners
