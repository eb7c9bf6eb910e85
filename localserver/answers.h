// The prepared answers. Each feature has a file in answers/ with one Prepared for each request that it answers:
//
//     const Prepared purse(kPurseID, [](BuffPacket& request) { return Reply(kPurseID).u32(500); });
//
// The file needs no entry in any list. A test may give a server other answers (GameServer::answer).
#pragma once

#include "localserver/Reply.h"

#include <functional>
#include <map>
#include <vector>

namespace localserver {

using native::BuffPacket;

// None, one or several packets, in their order.
class Replies : public std::vector<Reply> {
  public:
    using vector::vector;
    Replies(Reply reply)
        : vector{std::move(reply)} {}
    void add(Replies more) { insert(end(), more.begin(), more.end()); }
};

using Answer = std::function<Replies(BuffPacket& request)>;

std::map<int64_t, Answer>& preparedAnswers();
int gamePort(); // of the newest game server: where a list of servers sends its players

struct Prepared {
    Prepared(int64_t packetId, Answer answer) { preparedAnswers()[packetId] = std::move(answer); }
};

// What happens by itself. The program lets it every few seconds, tests when they need it.
std::vector<std::function<Replies()>>& happenings();

struct Happening {
    explicit Happening(std::function<Replies()> happen) { happenings().push_back(std::move(happen)); }
};

} // namespace localserver
