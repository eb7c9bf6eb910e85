// The local server as a program: localserver [game port] [update port] [folder of the update service]
#include "engine/log.h"
#include "localserver/GameServer.h"
#include "localserver/UpdateServer.h"

#include <chrono>
#include <cstdlib>
#include <thread>

int main(int count, char** arguments) {
    localserver::GameServer game(count > 1 ? std::atoi(arguments[1]) : 0);
    localserver::UpdateServer updates(count > 2 ? std::atoi(arguments[2]) : 0);
    if (count > 3)
        updates.serveFolder(arguments[3]);
    engine::log("game server on port {}, update service at {}", game.port(), updates.url());
    while (true) {
        game.poll();
        updates.poll();
        game.forgetReceived();
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
}
