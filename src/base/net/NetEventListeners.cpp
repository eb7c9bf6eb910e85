#include "base/net/NetEventListeners.h"

#include "base/lib/Common.h"
#include "engine/log.h"

#include <array>
#include <map>
#include <numeric>

namespace NetEventListeners {

namespace {
std::array<Reader, 1 << 16> readers{}; // by packet id, which has 16 bits on the wire

struct OfWindow {
    Token token;
    WindowReader read;
};
std::map<int64_t, std::vector<OfWindow>> windowReaders; // the newest last
Token lastToken = 0;

template <class AnyReader>
void readWith(const AnyReader& reader, BuffPacket& packet) {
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

} // namespace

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
    const auto ofWindows = windowReaders.find(packet.GetPacketID());
    if (ofWindows == windowReaders.end())
        return readWith(readerOf(packet.GetPacketID()), packet);
    const WindowReader newest = ofWindows->second.back().read; // a copy: it may close its window
    readWith(newest, packet);
}

Token addWindowReader(int64_t packetId, WindowReader reader) {
    windowReaders[packetId].push_back({++lastToken, std::move(reader)});
    return lastToken;
}

void removeWindowReader(int64_t packetId, Token token) {
    auto ofWindows = windowReaders.find(packetId);
    if (ofWindows == windowReaders.end())
        return;
    std::erase_if(ofWindows->second, [token](const OfWindow& reader) { return reader.token == token; });
    if (ofWindows->second.empty())
        windowReaders.erase(ofWindows);
}

bool hasReader(int64_t packetId) { return readerOf(packetId) || windowReaders.contains(packetId); }

size_t windowReaderCount() {
    return std::accumulate(windowReaders.begin(), windowReaders.end(), size_t{0},
                           [](size_t sum, const auto& ofWindows) { return sum + ofWindows.second.size(); });
}

Reader readerOf(int64_t packetId) {
    auto place = static_cast<size_t>(packetId);
    return place < readers.size() ? readers[place] : nullptr;
}

std::vector<int64_t> registeredIds() {
    std::vector<int64_t> ids;
    for (size_t id = 0; id < readers.size(); ++id)
        if (hasReader(static_cast<int64_t>(id)))
            ids.push_back(static_cast<int64_t>(id));
    return ids;
}

} // namespace NetEventListeners
