#include "native/wire.h"

#include <stdexcept>

namespace native::wire {

namespace {
constexpr size_t LENGTH_SIZE = 4;
constexpr size_t ID_SIZE = HEADER_SIZE - LENGTH_SIZE;
} // namespace

void appendFrame(std::string& out, int64_t packetId, std::string_view fields) {
    if (fields.size() + ID_SIZE > MAX_FRAME)
        throw std::length_error("packet " + std::to_string(packetId) + " is too long to be sent");
    appendNumber(out, static_cast<int64_t>(fields.size() + ID_SIZE), LENGTH_SIZE);
    appendNumber(out, packetId, ID_SIZE);
    out += fields;
}

std::optional<FrameView> firstFrame(std::string_view received) {
    if (received.size() < LENGTH_SIZE)
        return std::nullopt;
    size_t length = numberAt(received, 0, LENGTH_SIZE);
    if (length < ID_SIZE || length > MAX_FRAME)
        throw std::runtime_error("a frame of " + std::to_string(length) + " bytes");
    if (received.size() < LENGTH_SIZE + length)
        return std::nullopt;
    return FrameView{numberAt(received, LENGTH_SIZE, ID_SIZE), received.substr(HEADER_SIZE, length - ID_SIZE),
                     LENGTH_SIZE + length};
}

} // namespace native::wire
