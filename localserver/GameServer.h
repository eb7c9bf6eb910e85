// The game server's side of the socket: answers by packet id, pushes on demand, and a record of all that came in. It
// knows no rule of the game.
#pragma once

#include "localserver/Listener.h"
#include "localserver/answers.h"
#include "localserver/unasked.h"

namespace localserver {

class GameServer {
  public:
    explicit GameServer(int port = 0); // 0: any free one

    int port() const { return listener_.port(); }
    void poll(); // all that can be done now

    // In place of the prepared answer. One without packets leaves the client waiting.
    void answer(int64_t packetId, Answer answer) { answers_[packetId] = std::move(answer); }
    void push(const Reply& packet); // to everybody
    void pushBytes(const std::string& bytes);
    void letThingsHappen(); // once each, and tells of them

    const std::vector<BuffPacket>& received() const { return received_; } // all of them, in their order
    std::vector<BuffPacket> received(int64_t packetId) const;
    void forgetReceived() { received_.clear(); }

    bool holdsBack(); // a packet whose time has not come (Strictness::delay), or has come only now

    size_t connections() const { return listener_.connections(); }
    void dropConnections();
    void setRefusing(bool refusing) { listener_.setRefusing(refusing); }

    Strictness strictness = Strictness::wanted();

  private:
    void serve(Connection& connection);

    Listener listener_;
    std::map<int64_t, Answer> answers_ = preparedAnswers();
    std::vector<BuffPacket> received_;
    double lastLate_ = -1; // when the newest of the late packets has left
};

} // namespace localserver
