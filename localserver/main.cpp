// The local server as a program: localserver [game port] [cross-server port] [update port] [folder of the update
// service]
//
// It logs each packet that the client sends, so that one sees which want an answer in answers/.
#include "client/journeys/instance/packetIds.h"
#include "client/shipped.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/log.h"
#include "localserver/GameServer.h"
#include "localserver/UpdateServer.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/goals.h"
#include "localserver/answers/publishers.h"

#include <chrono>
#include <cstdlib>
#include <deque>
#include <thread>

namespace {

std::string nameOf(int64_t packetId) {
    static const std::map<int64_t, const char*> names{
#include "packetNames.inc"
    };
    auto name = names.find(packetId);
    return name == names.end() ? std::to_string(packetId) : name->second;
}

void logReceived(localserver::GameServer& game) {
    for (const auto& packet : game.received())
        engine::log("server: {}{}", nameOf(packet.GetPacketID()),
                    localserver::preparedAnswers().contains(packet.GetPacketID()) ? "" : " (no answer prepared)");
    game.forgetReceived();
}

using Clock = std::chrono::steady_clock;

// Battles take their time, also those that nobody watches: or a sweep ate all stamina before the player could stop it.
std::deque<localserver::Reply> sweepNews;

void holdSweepsBack(localserver::GameServer& game) {
    constexpr int64_t SWEEP = NetPacketID::kSweepCopySceneID;
    game.answer(SWEEP, [sweep = localserver::preparedAnswers().at(SWEEP)](native::BuffPacket& request) {
        const localserver::Replies news = sweep(request);
        sweepNews.insert(sweepNews.end(), news.begin(), news.end());
        return localserver::Replies{};
    });
}

void tellOfSweeps(localserver::GameServer& game) {
    constexpr auto PAUSE = std::chrono::milliseconds(200);
    static auto next = Clock::now();
    if (sweepNews.empty() || Clock::now() < next)
        return;
    next = Clock::now() + PAUSE;
    game.push(sweepNews.front());
    sweepNews.pop_front();
}

void letThingsHappen(localserver::GameServer& game) {
    static auto next = Clock::now();
    if (Clock::now() < next)
        return;
    next = Clock::now() + std::chrono::seconds(2);
    game.letThingsHappen();
}

} // namespace

int main(int count, char** arguments) {
    engine::files::setResourceFolders(shippedFolders()); // it looks things up in the game's tables
    localserver::systemsOpenByLevel = true;
    localserver::luckChanges = true;
    auto port = [&](int argument) { return count > argument ? std::atoi(arguments[argument]) : 0; };
    localserver::GameServer cross(port(2));
    localserver::GameServer game(port(1)); // the newest: lists of servers lead to it
    localserver::UpdateServer updates(port(3));
    holdSweepsBack(game);
    localserver::servePublishers(updates);
    if (count > 4)
        updates.serveFolder(arguments[4]);
    engine::log("game server on port {}, cross-server on port {}, update service at {}", game.port(), cross.port(),
                updates.url());
    while (true) {
        game.poll();
        cross.poll();
        updates.poll();
        letThingsHappen(game);
        tellOfSweeps(game);
        logReceived(game);
        logReceived(cross);
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        engine::clock::advance(0.005);
    }
}
