// The list of game servers and the choice of one.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

using native::BuffPacket;

namespace areaSelectionLayer {

struct ServerInfo {
    int64_t serverID = 0;
    std::string serverName;
    std::string serverIP;
    int64_t serverPort = 0;
    int64_t serverStatu = 0; // 0: under maintenance
    bool isNew = false;
    bool isHot = false;    // full
    int64_t timestamp = 0; // when it opens
    int64_t isMerge = 0;
    std::optional<double> timeZone; // hours
    std::optional<int64_t> endTime; // of the maintenance
    std::string notice;
};

void serverListInfo(BuffPacket& packet, std::function<void()> onFail);
void init(std::function<void()> onClose);
void close();
const std::vector<ServerInfo>& getTotalServerArr();
void setTotalServerArr(std::vector<ServerInfo> servers);
const ServerInfo* getRecentlyLoginServer(int64_t serverId); // else a new one, else the last
void onChooseServer(const ServerInfo& server);

} // namespace areaSelectionLayer
