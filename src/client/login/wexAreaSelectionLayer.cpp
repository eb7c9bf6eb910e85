#include "client/login/wexAreaSelectionLayer.h"

#include "client/unbuilt.h"

namespace wexAreaSelectionLayer {

void serverListInfo(BuffPacket&, std::function<void()>) { unbuilt("wexAreaSelectionLayer.serverListInfo"); }
void close() { unbuilt("wexAreaSelectionLayer.close"); }

} // namespace wexAreaSelectionLayer
