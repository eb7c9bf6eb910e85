// The list of all game servers, newest first, and the servers that the account used lately.
#pragma once

#include "client/start/login/serverChoice.h"

#include <functional>

namespace areaSelectionLayer {

// The reader's part of a server-list reply; `onFail` gives the login form back.
void serverListInfo(BuffPacket& packet, std::function<void()> onFail);

void close();
bool isOpen();
void onChooseServer(const ServerInfo& server);

const std::vector<ServerInfo>& getTotalServerArr();
void setTotalServerArr(std::vector<ServerInfo> servers);
const ServerInfo* serverToEnter(); // the one that the player used last, else the newest that takes him
const ServerInfo* getRecentlyLoginServer(int64_t serverId); // else the first new one, else the last of the list

// The list that the phone shell of one channel brings, in place of the server's.
void getServerListData();
int64_t getEscapeSequence(const std::string& date); // "2026-03-27 14:05:00" on the device's clock; 0 for anything else

} // namespace areaSelectionLayer
