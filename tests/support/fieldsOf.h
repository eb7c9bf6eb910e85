// What a packet says, as the server reads it:  fieldsOf(packet, "2ss") is "10 saya rahsia".
#pragma once

#include "native/BuffPacket.h"

#include <string>

// 's' is a text, a digit a number of so many bytes.
inline std::string fieldsOf(native::BuffPacket packet, const std::string& fields) {
    std::string all;
    for (char kind : fields) {
        all += all.empty() ? "" : " ";
        all += kind == 's'   ? packet.ReadString()
               : kind == '1' ? std::to_string(packet.ReadUInt8())
               : kind == '2' ? std::to_string(packet.ReadUInt16())
                             : std::to_string(packet.ReadUInt32());
    }
    return all;
}
