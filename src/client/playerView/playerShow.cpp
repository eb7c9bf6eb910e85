#include "client/playerView/playerShow.h"

#include "base/unbuilt.h"

namespace playerShow {

void createWindow() { unbuilt("playerShow.createWindow"); }

} // namespace playerShow
