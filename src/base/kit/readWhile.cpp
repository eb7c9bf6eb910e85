#include "base/kit/readWhile.h"

void readWhile(engine::Node& window, int64_t packetId, NetEventListeners::WindowReader reader) {
    auto token = NetEventListeners::addWindowReader(packetId, std::move(reader));
    window.onClean([packetId, token] { NetEventListeners::removeWindowReader(packetId, token); });
}
