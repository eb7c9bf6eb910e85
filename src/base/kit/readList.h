// A list as most packets carry it: a byte that counts, then so many elements. Each is whole before the next begins.
//
//     state.mine = readList(packet, readHenchman);
#pragma once

#include "native/BuffPacket.h"

#include <vector>

template <typename Read>
auto readList(native::BuffPacket& packet, Read read) {
    std::vector<decltype(read(packet))> all;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left)
        all.push_back(read(packet));
    return all;
}
