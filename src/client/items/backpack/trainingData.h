// What training has made of the player's heroes, and the result of the last attempt, which he has yet to take or leave.
#pragma once

#include "native/BuffPacket.h"

#include <array>
#include <cstdint>

using native::BuffPacket;

namespace trainingData {

using Attributes = std::array<int64_t, 3>; // strength, skill, intellect

const Attributes* of(int64_t heroId); // none before the server has told
int64_t capAt(int64_t heroLevel);     // of each of the three
void receive(BuffPacket& packet);     // of several heroes; the others stay

struct Attempt {
    int64_t heroId = 0; // 0: nothing waits
    Attributes changes{};
};
const Attempt& attempt();
void receiveAttempt(BuffPacket& packet);
void forgetAttempt();

} // namespace trainingData
