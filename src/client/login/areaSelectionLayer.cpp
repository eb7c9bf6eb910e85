#include "client/login/areaSelectionLayer.h"

#include "client/unbuilt.h"

namespace areaSelectionLayer {

void serverListInfo(BuffPacket&, std::function<void()>) { unbuilt("areaSelectionLayer.serverListInfo"); }
void init(std::function<void()>) { unbuilt("areaSelectionLayer.init"); }
void close() { unbuilt("areaSelectionLayer.close"); }
const std::vector<ServerInfo>& getTotalServerArr() {
    static const std::vector<ServerInfo> none;
    unbuilt("areaSelectionLayer.getTotalServerArr");
    return none;
}
void setTotalServerArr(std::vector<ServerInfo>) { unbuilt("areaSelectionLayer.setTotalServerArr"); }
const ServerInfo* getRecentlyLoginServer(int64_t) {
    return unbuilt<const ServerInfo*>("areaSelectionLayer.getRecentlyLoginServer");
}
void onChooseServer(const ServerInfo&) { unbuilt("areaSelectionLayer.onChooseServer"); }

} // namespace areaSelectionLayer
