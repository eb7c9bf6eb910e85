// The game servers of the last server-list reply, and the road from a chosen one to its login. The two lists of servers
// (areaSelectionLayer, wexAreaSelectionLayer) show them each in their way.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

using native::BuffPacket;

struct ServerInfo {
    int64_t serverID = 0;
    std::string serverName;
    std::string serverIP;
    int64_t serverPort = 0;
    int64_t serverStatu = 1; // 0: under maintenance
    bool isNew = false;
    bool isHot = false;    // full
    int64_t timestamp = 0; // when it opens, on the server's clock; with an `endTime`, when the maintenance begins
    int64_t isMerge = 0;
    int64_t region = -1;            // 0 to 2 in the regional list
    std::optional<double> timeZone; // hours east of UTC
    std::optional<int64_t> endTime; // of the maintenance
    std::string notice;             // what to say during it
};

namespace serverChoice {

enum class Answer { Listed, WrongPassword, Refused };

// One reply, up to the time zones; what follows is for the caller.
struct Reply {
    Answer answer = Answer::Listed;
    std::string sessionId;
    std::vector<ServerInfo> servers; // in the order of the reply, zones filled in
    std::vector<int64_t> recent;
    int64_t lastServer = 0; // 0: none
    int64_t channelUid = 0;
};
Reply read(BuffPacket& packet);

// Tells of the choice where the server is another than the last one, else goes there at once. `uid` names the account
// to the server list.
void enter(const ServerInfo& server, const std::string& uid);

void onChosen(BuffPacket& packet);    // the reader of the answer to that
void logIn(const ServerInfo& server); // at once
void accepted();                      // the player is on the chosen server

bool isToOpen(const ServerInfo& server); // for the first time

// Why a server takes nobody now; "" when it does.
std::string whyClosed(const ServerInfo& server);
std::string whyClosedToItsPlayers(const ServerInfo& server); // who may come into a full one

} // namespace serverChoice
