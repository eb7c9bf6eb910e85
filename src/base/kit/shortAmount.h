// An amount where there is little room: 1000, 1.5k, 12.345k.
#pragma once

#include "base/lib/format.h"

inline std::string shortAmount(int64_t amount) {
    constexpr int64_t LARGEST = 1000;
    return amount > LARGEST ? format("%sk", static_cast<double>(amount) / 1000) : std::to_string(amount);
}
