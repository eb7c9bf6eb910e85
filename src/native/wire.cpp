#include "native/wire.h"

#include <stdexcept>

namespace native::wire {

void appendFrame(std::string& out, int64_t packetId, std::string_view fields) {
    if (fields.size() + ID_SIZE > MAX_FRAME)
        throw std::length_error("packet " + std::to_string(packetId) + " is too long to be sent");
    appendNumber(out, static_cast<int64_t>(fields.size() + ID_SIZE), LENGTH_SIZE);
    appendNumber(out, packetId, ID_SIZE);
    out += fields;
}

void refuseFrame(size_t length) { throw std::runtime_error("a frame of " + std::to_string(length) + " bytes"); }

} // namespace native::wire
