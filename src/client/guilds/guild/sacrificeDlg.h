// The guild's shrine, where each member may make one of three offerings a day.
#pragma once

#include <algorithm>
#include <cstdint>

namespace sacrificeScene {

void pushScene(bool returnToGuild = false); // closing it leads back to the guild's window then
void popScene();

constexpr int64_t expOfLevel(int64_t level) { // that ends it
    constexpr int64_t MOST = 50;              // whatever the server says
    return (int64_t{1} << std::min(level + 1, MOST)) * 1000;
}

} // namespace sacrificeScene
