// A packet of the server, written field after field: Reply(102).u32(1).text("naga").
#pragma once

#include "native/BuffPacket.h"

namespace localserver {

class Reply {
  public:
    explicit Reply(int64_t packetId) { packet_.SetPacketID(packetId); }

    Reply& u8(int64_t value) { return packet_.WriteUInt8(value), *this; }
    Reply& u16(int64_t value) { return packet_.WriteUInt16(value), *this; }
    Reply& u32(int64_t value) { return packet_.WriteUInt32(value), *this; }
    Reply& i8(int64_t value) { return packet_.WriteUInt8(value), *this; }
    Reply& i16(int64_t value) { return packet_.WriteInt16(value), *this; }
    Reply& i32(int64_t value) { return packet_.WriteInt32(value), *this; }
    // A 64-bit id by its two halves, as the server knows it; the client makes a handle of it.
    Reply& u64(int64_t first, int64_t second = 0) { return u32(first).u32(second); }
    Reply& text(std::string_view value) { return packet_.WriteString(value), *this; }

    const native::BuffPacket& packet() const { return packet_; }

  private:
    native::BuffPacket packet_;
};

} // namespace localserver
