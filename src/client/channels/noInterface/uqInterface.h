// Statistics calls of one channel.
#pragma once

#include <cstdint>

namespace uqInterface {

void statisticsSelectArea(int64_t serverId);
void statisticsEnterGame();
void statisticsExitGame();
void statisticsChangeLevel();

} // namespace uqInterface
