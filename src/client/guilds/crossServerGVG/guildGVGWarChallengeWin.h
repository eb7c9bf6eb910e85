// How many star challenges each member of the player's guild has left.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace guildGVGWarChallengeWin {

struct Member {
    std::string playerName;
    int64_t remainNum = 0;
};
void createScene(const std::vector<Member>& members, const std::string& serverName);

} // namespace guildGVGWarChallengeWin
