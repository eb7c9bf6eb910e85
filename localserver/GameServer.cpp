/*
 * Cuts the bytes of each connection into requests, keeps a copy of each and looks up its answer by
 * packet id. Replies do not go out directly but join the connection's queue with a due time, and
 * the same poll sends those whose time has come. Pushed packets go to all connections and line up
 * behind what still waits there. Time is the engine's frame time, so late replies leave only if
 * poll() is called again in later frames.
 */
#include "localserver/GameServer.h"

#include "engine/clock.h"
#include "engine/log.h"
#include "native/wire.h"

#include <algorithm>
#include <iterator>

namespace localserver {

// Built at the first call, so it can be filled from other source files whatever the order of their
// static initialisation. A server copies the map when it is made; later entries reach only later
// servers.
std::map<int64_t, Answer>& preparedAnswers() {
    static std::map<int64_t, Answer> answers;
    return answers;
}

std::vector<std::function<Replies()>>& happenings() {
    static std::vector<std::function<Replies()>> all;
    return all;
}

namespace {
std::string frameOf(const Reply& reply) {
    std::string frame;
    native::wire::appendFrame(frame, reply.packet().GetPacketID(), reply.packet().fields());
    return frame;
}
} // namespace

namespace {
// The port of the server made last, 0 before there is one.
int newestPort = 0;
}
int gamePort() { return newestPort; }

GameServer::GameServer(int port)
    : listener_(port) {
    newestPort = listener_.port();
}

void GameServer::poll() {
    listener_.poll([this](Connection& connection) {
        // When serving fails, only this connection is cut and the others go on.
        if (!engine::guarded("local server", [&] { serve(connection); }))
            connection.cut();
    });
}

void GameServer::serve(Connection& connection) {
    auto& late = connection.late;
    while (auto frame = native::wire::firstFrame(connection.received)) {
        BuffPacket request(frame->packetId, frame->fields);
        connection.received.erase(0, frame->size);
        // Recorded before the lookup, so requests without an answer are in the record too.
        received_.push_back(request);
        auto answer = answers_.find(request.GetPacketID());
        if (answer == answers_.end())
            continue;
        for (const Reply& reply : strictness.apply(request.GetPacketID(), answer->second(request))) {
            // With a delay of 1 at time 10, two replies are due at 11 and 11.1. Without a delay
            // they are due now and leave in the loop below.
            const double due = engine::clock::frameTime() + strictness.delay, apart = strictness.delay / 10;
            late.push_back({late.empty() ? due : std::max(due, late.back().due + apart), frameOf(reply)});
        }
    }
    // Due times never fall along the queue, so looking at the front is enough.
    for (; !late.empty() && late.front().due <= engine::clock::frameTime(); late.pop_front()) {
        connection.send(late.front().bytes);
        if (strictness.delay > 0)
            lastLate_ = engine::clock::frameTime();
    }
}

bool GameServer::holdsBack() {
    // Equal only within the frame in which a delayed packet was sent.
    bool any = lastLate_ == engine::clock::frameTime();
    listener_.each([&](const Connection& connection) { any |= !connection.late.empty(); });
    return any;
}

void GameServer::push(const Reply& packet) { pushBytes(frameOf(packet)); }

void GameServer::pushBytes(const std::string& bytes) {
    listener_.each([&](Connection& connection) { // nothing overtakes
        auto& late = connection.late;
        // Shares the due time of the last one waiting and so leaves right behind it.
        late.empty() ? connection.send(bytes) : late.push_back({late.back().due, bytes});
    });
}

void GameServer::letThingsHappen() {
    for (const auto& happen : happenings())
        for (const Reply& news : happen())
            push(news);
}

std::vector<BuffPacket> GameServer::received(int64_t packetId) const {
    std::vector<BuffPacket> found;
    std::copy_if(received_.begin(), received_.end(), std::back_inserter(found),
                 [&](const BuffPacket& packet) { return packet.GetPacketID() == packetId; });
    return found;
}

void GameServer::dropConnections() {
    listener_.each([](Connection& connection) { connection.cut(); });
}

} // namespace localserver
