// How the guilds of the current stage stand.
#pragma once

#include <cstdint>
#include <map>
#include <string>

namespace guildGVGWarRankingsWin {

struct Ranked {
    std::string sName; // the server's
    std::string gName;
    int64_t starNum = 0;
};

void createScene(const std::map<int64_t, Ranked>& byRank, int64_t stage); // 1 to 4

} // namespace guildGVGWarRankingsWin
