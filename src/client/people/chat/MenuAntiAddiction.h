// The line that says how long the player has been online.
#pragma once

#include <cstdint>
#include <string>

namespace MenuAntiAddiction {

struct PlayTime {
    int64_t loginState = 0;
    int64_t earningsState = 0;
    int64_t onlineTime = 0; // seconds
};

void setAntiAddictionData(const PlayTime& time);
std::string getStr();

} // namespace MenuAntiAddiction
