// What the prepared answers say on the road into the game, for tests that want it said of other servers.
#pragma once

#include "localserver/answers.h"

#include <string>

namespace localserver {

struct Server {
    int64_t id = 0;
    std::string name;
    int64_t running = 1, isNew = 0, isFull = 0;
    int64_t region = 1;
    int64_t zone = 0; // hours east of UTC, where the local server itself counts its days
    int64_t opens = 0;
    int64_t merged = 0;
};
struct ServerList {
    std::vector<Server> servers;
    std::vector<int64_t> recent;
    int64_t last = 0; // 0: none
    int64_t result = 1;
};
Reply serverList(const ServerList& list); // all of them at this game server's address

Reply loginReply(int64_t result);

} // namespace localserver
