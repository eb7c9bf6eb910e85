#include "base/kit/readWhile.h"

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
