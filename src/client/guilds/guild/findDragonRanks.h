// Which members of the guild have the most points in its card game.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <string>
#include <vector>

namespace findDragonRanks {

struct Rank {
    std::string name;
    int64_t point = 0;
    int64_t contribution = 0; // decides between equal points
};
using Ranks = std::vector<Rank>; // the best first

Ranks read(native::BuffPacket& packet);
void showRanks(const Ranks& ranks);

} // namespace findDragonRanks
