// The sign-up to the guild war between servers, and the envelopes that tell when its next stage begins.
#pragma once

#include <cstdint>

namespace guildGVGWarSignUpWindow {

void showGuildWarSignUpWindow();
void closeGuildWarSignUpWindow(); // with the list of the guilds
void updateSignUpStatus();        // guildGVGWarData has been told something new

constexpr int64_t WEED_OUT_BEGINS = 1, ROUND_BEGINS = 2;
void pushMessage(int64_t type, int64_t round); // of the bracket, from 0 on

} // namespace guildGVGWarSignUpWindow
