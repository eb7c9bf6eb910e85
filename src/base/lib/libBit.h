// No screen uses this yet.
// Shifts by the rules of the game's data: the values have 32 bits, and a shift by 0 gives 0.
#pragma once

#include <cstdint>

namespace libBit {

constexpr int64_t lshift(int64_t value, int64_t places) {
    return places < 1 || places > 31 ? 0 : static_cast<uint32_t>(static_cast<uint32_t>(value) << places);
}
constexpr int64_t rshift(int64_t value, int64_t places) {
    return places < 1 || places > 31 ? 0 : static_cast<uint32_t>(value) >> places;
}

} // namespace libBit
