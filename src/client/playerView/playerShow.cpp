#include "client/playerView/playerShow.h"

#include "client/unbuilt.h"

namespace playerShow {

void createWindow() { unbuilt("playerShow.createWindow"); }

} // namespace playerShow
