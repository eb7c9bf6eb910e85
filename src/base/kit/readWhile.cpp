#include "base/kit/readWhile.h"

#include "base/common/playerInfo.h"
#include "base/net/NetdataHandler.h"

#include <memory>

void readWhile(engine::Node& window, int64_t packetId, NetEventListeners::WindowReader reader, Reading reading) {
    auto token = NetEventListeners::addWindowReader(packetId, std::move(reader), reading);
    window.onClean([packetId, token] { NetEventListeners::removeWindowReader(packetId, token); });
}

void readWhileShown(engine::Node& window, int64_t packetId, NetEventListeners::WindowReader reader) {
    auto token = std::make_shared<NetEventListeners::Token>();
    auto begin = [=] { *token = NetEventListeners::addWindowReader(packetId, reader); };
    if (window.isRunning())
        begin();
    window.onEnter(begin);
    window.onExit([=] { NetEventListeners::removeWindowReader(packetId, *token); });
}

void askWhile(engine::Node& window, const std::function<void()>& ask, Server server) {
    askAgainWhile(window, ask, server);
    ask();
}

void askAgainWhile(engine::Node& window, std::function<void()> ask, Server server) {
    using namespace NetdataHandler;
    playerInfo::addEventListener(window, server == Server::Cross ? Event_Cross_Connected : Event_Connection_Back,
                                 std::move(ask));
}
