// A list as packets carry it: a number that counts, mostly a byte, then so many elements. Each is whole before the next
// begins.
//
//     state.mine = readList(packet, readHenchman);
//     state.all = readList(packet, readHenchman, &BuffPacket::ReadUInt16);
#pragma once

#include "native/BuffPacket.h"

#include <vector>

template <typename Read>
auto readList(native::BuffPacket& packet, Read read,
              int64_t (native::BuffPacket::*count)() = &native::BuffPacket::ReadUInt8) {
    std::vector<decltype(read(packet))> all;
    for (int64_t left = (packet.*count)(); left > 0; --left)
        all.push_back(read(packet));
    return all;
}
