// Who reads which packet: first the one plain function that keeps what it tells, then the newest of the open windows
// that want to hear of it, which readWhile() registers (base/kit/). A window may take a packet for itself alone.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <functional>
#include <utility>
#include <vector>

using native::BuffPacket;

namespace NetEventListeners {

using Reader = void (*)(BuffPacket&);

void addEventListeners(int64_t packetId, Reader reader); // that keeps what it tells; none: nobody does from now on
void addReaders(const std::vector<std::pair<int64_t, Reader>>& readers);
void removeEventListeners(int64_t packetId, Reader reader); // nothing unless this is the one
void dispatchNetPacket(BuffPacket& packet); // a reader that fails ends; the packet is logged and dropped

using WindowReader = std::function<void(BuffPacket&)>; // reads the packet from its beginning, too
enum class Reading { AfterData, Alone };
using Token = int64_t;
Token addWindowReader(int64_t packetId, WindowReader reader, Reading reading = Reading::AfterData);
void removeWindowReader(int64_t packetId, Token token);

bool hasReader(int64_t packetId);
Reader readerOf(int64_t packetId); // that keeps what it tells
std::vector<int64_t> registeredIds();
std::vector<int64_t> windowIds(); // that open windows want to hear of
size_t windowReaderCount();

} // namespace NetEventListeners

using NetEventListeners::Reading;
