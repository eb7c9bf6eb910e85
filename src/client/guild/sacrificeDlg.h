// The guild's shrine, where each member may make one of three offerings a day.
#pragma once

#include <cstdint>

namespace sacrificeScene {

void pushScene(bool returnToGuild = false); // closing it leads back to the guild's window then
void popScene();

constexpr int64_t expOfLevel(int64_t level) { return (int64_t{1} << (level + 1)) * 1000; } // that ends it

} // namespace sacrificeScene
