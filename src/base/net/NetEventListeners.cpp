#include "base/net/NetEventListeners.h"

#include "base/lib/Common.h"
#include "engine/log.h"

#include <array>

namespace NetEventListeners {

namespace {
std::array<Reader, 1 << 16> readers{}; // by packet id, which has 16 bits on the wire
}

void addEventListeners(int64_t packetId, Reader reader) { readers.at(static_cast<size_t>(packetId)) = reader; }

void addReaders(const std::vector<std::pair<int64_t, Reader>>& added) {
    for (auto [packetId, reader] : added)
        addEventListeners(packetId, reader);
}

void removeEventListeners(int64_t packetId, Reader reader) {
    if (readerOf(packetId) == reader)
        addEventListeners(packetId, nullptr);
}

void dispatchNetPacket(BuffPacket& packet) {
    Reader reader = readerOf(packet.GetPacketID());
    if (!reader) {
        CCLog("packet %d has no reader", packet.GetPacketID());
        return;
    }
    CCLog("packet %d", packet.GetPacketID());
    try {
        reader(packet);
    } catch (...) {
        engine::reportCurrentException("packet " + std::to_string(packet.GetPacketID()));
    }
}

Reader readerOf(int64_t packetId) {
    auto place = static_cast<size_t>(packetId);
    return place < readers.size() ? readers[place] : nullptr;
}

std::vector<int64_t> registeredIds() {
    std::vector<int64_t> ids;
    for (size_t id = 0; id < readers.size(); ++id)
        if (readers[id])
            ids.push_back(static_cast<int64_t>(id));
    return ids;
}

} // namespace NetEventListeners
