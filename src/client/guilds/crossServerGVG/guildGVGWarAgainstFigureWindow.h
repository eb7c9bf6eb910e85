// The bracket of the guild war between servers.
#pragma once

#include <cstdint>

namespace guildGVGWarAgainstFigureWindow {

void showGuildWarAgainstFigureWindow(bool viewOnly = false); // without the way into the fight
void closeGuildWarAgainstFigureWindow();                     // and the match that is open over it

struct RoundState {
    int64_t typeOpen = 1; // 1: the round waits to open
    int64_t round = 0;    // 1 to 4 under way, 5 all over
};
RoundState getTypeOpen(); // as the server last told it, also after the window has closed

} // namespace guildGVGWarAgainstFigureWindow
