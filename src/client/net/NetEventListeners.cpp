#include "client/net/NetEventListeners.h"

#include "client/lib/Common.h"
#include "engine/log.h"

#include <map>

namespace NetEventListeners {

namespace {
std::map<int64_t, Reader> readers;
}

void addEventListeners(int64_t packetId, Reader reader) {
    if (reader)
        readers[packetId] = reader;
    else
        readers.erase(packetId);
}

void removeEventListeners(int64_t packetId, Reader reader) {
    if (readerOf(packetId) == reader)
        readers.erase(packetId);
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
    auto entry = readers.find(packetId);
    return entry == readers.end() ? nullptr : entry->second;
}

std::vector<int64_t> registeredIds() {
    std::vector<int64_t> ids;
    for (auto& [id, reader] : readers)
        ids.push_back(id);
    return ids;
}

} // namespace NetEventListeners
