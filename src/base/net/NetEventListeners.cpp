#include "base/net/NetEventListeners.h"

#include "base/lib/Common.h"
#include "engine/log.h"

#include <algorithm>
#include <array>
#include <map>
#include <numeric>
#include <optional>

namespace NetEventListeners {

namespace {
std::array<Reader, 1 << 16> readers{}; // by packet id, which has 16 bits on the wire

struct OfWindow {
    Token token;
    WindowReader read;
    Reading reading;
};
std::map<int64_t, std::vector<OfWindow>> windowReaders; // the newest last
Token lastToken = 0;

std::optional<OfWindow> newestWindow(int64_t packetId) {
    const auto ofWindows = windowReaders.find(packetId);
    return ofWindows == windowReaders.end() ? std::nullopt : std::optional(ofWindows->second.back());
}

bool isOpen(int64_t packetId, const OfWindow& window) {
    const auto ofWindows = windowReaders.find(packetId);
    return ofWindows != windowReaders.end() &&
           std::ranges::any_of(ofWindows->second, [&](const OfWindow& one) { return one.token == window.token; });
}

// Whether it could be read.
template <class AnyReader>
bool readWith(const AnyReader& reader, BuffPacket& packet) {
    try {
        reader(packet);
        return true;
    } catch (...) {
        engine::reportCurrentException("packet " + std::to_string(packet.GetPacketID()));
        return false;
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
    const int64_t id = packet.GetPacketID();
    const Reader keeper = readerOf(id);
    const std::optional<OfWindow> window = newestWindow(id); // a copy, since it may close while it reads
    CCLog(keeper || window ? "packet %d" : "packet %d has no reader", id);
    if (keeper && !(window && window->reading == Reading::Alone) && !readWith(keeper, packet))
        return;
    if (window && isOpen(id, *window)) {
        BuffPacket whole(id, packet.fields());
        readWith(window->read, whole);
    }
}

Token addWindowReader(int64_t packetId, WindowReader reader, Reading reading) {
    windowReaders[packetId].push_back({++lastToken, std::move(reader), reading});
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

std::vector<int64_t> windowIds() {
    std::vector<int64_t> ids;
    for (const auto& [id, ofWindows] : windowReaders)
        ids.push_back(id);
    return ids;
}

} // namespace NetEventListeners
