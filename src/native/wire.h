// The shape of a packet on the socket, written down once for the client and the local server.
//
// A frame is a u32 length of what follows it, a u16 packet id and the fields. All numbers are little-endian. A text is
// a u16 length in bytes and that many bytes of UTF-8.
#pragma once

#include <cstddef>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace native::wire {

constexpr size_t LENGTH_SIZE = 4, ID_SIZE = 2, HEADER_SIZE = LENGTH_SIZE + ID_SIZE;
constexpr size_t MAX_FRAME = 1 << 20; // a longer frame ends the connection

inline void appendNumber(std::string& out, int64_t value, size_t bytes) { // only what fits
    for (size_t i = 0; i < bytes; ++i)
        out += static_cast<char>(value >> (8 * i));
}
inline uint32_t numberAt(std::string_view in, size_t at, size_t bytes) { // the caller has made sure that they are there
    uint32_t value = 0;
    for (size_t i = 0; i < bytes; ++i)
        value |= static_cast<uint32_t>(static_cast<unsigned char>(in[at + i])) << (8 * i);
    return value;
}

void appendFrame(std::string& out, int64_t packetId, std::string_view fields);

struct FrameView {
    int64_t packetId;
    std::string_view fields;
    size_t size; // of the whole frame
};
[[noreturn]] void refuseFrame(size_t length);

// The first frame of what has come in so far; none while it is not whole. Throws for one that can't be right.
inline std::optional<FrameView> firstFrame(std::string_view received) {
    if (received.size() < LENGTH_SIZE)
        return std::nullopt;
    const size_t length = numberAt(received, 0, LENGTH_SIZE);
    if (length < ID_SIZE || length > MAX_FRAME)
        refuseFrame(length);
    if (received.size() < LENGTH_SIZE + length)
        return std::nullopt;
    return FrameView{numberAt(received, LENGTH_SIZE, ID_SIZE), received.substr(HEADER_SIZE, length - ID_SIZE),
                     LENGTH_SIZE + length};
}

} // namespace native::wire
