// One message of the game's protocol: a numeric id and typed fields in a fixed order.
#pragma once

#include "native/wire.h"

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace native {

// Thrown by a read past the end; it ends the reader, and the dispatch logs and drops the packet.
struct PacketTooShort : std::runtime_error {
    using std::runtime_error::runtime_error;
};

class BuffPacket {
  public:
    BuffPacket() = default;                                    // an empty one, to be written
    BuffPacket(int64_t id, std::string_view fields);           // one that was received
    static BuffPacket CreateFromFile(const std::string& path); // its reads run over the file; empty without one

    int64_t GetPacketID() const { return id_; }
    void SetPacketID(int64_t id) { id_ = id; }

    void WriteUInt8(int64_t value); // of every number only what fits is written
    void WriteUInt16(int64_t value);
    void WriteUInt32(int64_t value);
    void WriteInt16(int64_t value);
    void WriteInt32(int64_t value);
    void WriteUInt64(int64_t handle); // of one never issued: zeros, with a log line
    void WriteString(std::string_view text);
    void SendData(int client = 0); // once; the packet is empty afterwards

    int64_t ReadUInt8() { return wire::numberAt(fields_, take(1), 1); }
    int64_t ReadUInt16() { return wire::numberAt(fields_, take(2), 2); }
    int64_t ReadUInt32() { return wire::numberAt(fields_, take(4), 4); }
    int64_t ReadInt8() { return static_cast<int8_t>(ReadUInt8()); }
    int64_t ReadInt16() { return static_cast<int16_t>(ReadUInt16()); }
    int64_t ReadInt32() { return static_cast<int32_t>(ReadUInt32()); }
    int64_t ReadUInt64(); // a handle: 0 for two zero halves, nobody
    std::string ReadString();
    size_t left() const { return fields_.size() - at_; } // bytes still to be read

    const std::string& fields() const { return fields_; }

  private:
    size_t take(size_t bytes) { // where they begin
        if (left() < bytes)
            refuse();
        at_ += bytes;
        return at_ - bytes;
    }
    [[noreturn]] void refuse() const; // a read past the end

    int64_t id_ = 0;
    size_t at_ = 0;
    std::string fields_;
};

} // namespace native
