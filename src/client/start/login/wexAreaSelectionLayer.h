// The choice of a server by region, for one parent store: first the servers used lately and the newest of each region,
// then, if wanted, all of them in three columns.
#pragma once

#include "client/start/login/serverChoice.h"

#include <functional>

namespace wexAreaSelectionLayer {

void serverListInfo(BuffPacket& packet, std::function<void()> onFail);

void createScene(std::function<void()> onClose); // the first popup
void createMoreScene();                          // the full list in its place
void backScene();
void close(); // whichever is open
void onChooseServer(const ServerInfo& server);
const ServerInfo* getRecentlyLoginServer(int64_t serverId); // that one or none

} // namespace wexAreaSelectionLayer
