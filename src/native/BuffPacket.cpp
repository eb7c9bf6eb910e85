#include "native/BuffPacket.h"

#include "engine/files.h"
#include "engine/log.h"
#include "native/ClientManager.h"

#include <algorithm>
#include <limits>
#include <unordered_map>

namespace native {

namespace {

// The game knows a 64-bit id by a handle: a plain number that counts up from here with each new id.
constexpr int64_t HANDLE_BASE = 10000000;

struct Halves {
    int64_t first = 0;
    int64_t second = 0;
};
std::vector<Halves> issued; // the handle after HANDLE_BASE is the first one's
std::unordered_map<uint64_t, int64_t> handles;

int64_t handleOf(Halves id) {
    if (id.first == 0 && id.second == 0)
        return 0;
    auto [entry, isNew] = handles.try_emplace(static_cast<uint64_t>(id.first) << 32 | static_cast<uint64_t>(id.second));
    if (isNew) {
        issued.push_back(id);
        entry->second = HANDLE_BASE + static_cast<int64_t>(issued.size());
    }
    return entry->second;
}

Halves idOf(int64_t handle) {
    if (handle == 0)
        return {};
    if (handle > HANDLE_BASE && handle <= HANDLE_BASE + static_cast<int64_t>(issued.size()))
        return issued[static_cast<size_t>(handle - HANDLE_BASE - 1)];
    engine::log("handle {} was never issued; nobody is written", handle);
    return {};
}

// The longest beginning of a text that takes no more bytes and ends with a whole character.
std::string_view cutTo(std::string_view text, size_t bytes) {
    if (text.size() <= bytes)
        return text;
    while (bytes > 0 && (text[bytes] & 0xc0) == 0x80)
        --bytes;
    return text.substr(0, bytes);
}

} // namespace

BuffPacket::BuffPacket(int64_t id, std::string_view fields)
    : id_(id)
    , fields_(fields) {}

BuffPacket BuffPacket::CreateFromFile(const std::string& path) {
    return {0, engine::files::read(engine::files::find(path)).value_or("")};
}

void BuffPacket::WriteUInt8(int64_t value) { wire::appendNumber(fields_, value, 1); }
void BuffPacket::WriteUInt16(int64_t value) { wire::appendNumber(fields_, value, 2); }
void BuffPacket::WriteUInt32(int64_t value) { wire::appendNumber(fields_, value, 4); }
void BuffPacket::WriteInt16(int64_t value) { WriteUInt16(value); }
void BuffPacket::WriteInt32(int64_t value) { WriteUInt32(value); }

void BuffPacket::WriteUInt64(int64_t handle) {
    Halves id = idOf(handle);
    WriteUInt32(id.first);
    WriteUInt32(id.second);
}

void BuffPacket::WriteString(std::string_view text) {
    text = cutTo(text, std::numeric_limits<uint16_t>::max());
    WriteUInt16(static_cast<int64_t>(text.size()));
    fields_ += text;
}

void BuffPacket::SendData(int client) {
    ClientManager::shared().countSent();
    if (NetClient* net = ClientManager::shared().getClient(client))
        net->send(*this);
    else
        engine::log("packet {} has no client {} to leave by", id_, client);
    *this = {};
}

void BuffPacket::refuse() const { throw PacketTooShort("packet " + std::to_string(id_) + " ends before it should"); }

int64_t BuffPacket::ReadUInt64() {
    int64_t first = ReadUInt32();
    return handleOf({first, ReadUInt32()});
}

std::string BuffPacket::ReadString() {
    size_t length = static_cast<size_t>(ReadUInt16());
    return fields_.substr(take(length), length);
}

} // namespace native
