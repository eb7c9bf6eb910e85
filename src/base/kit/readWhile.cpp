#include "base/kit/readWhile.h"

void readWhile(engine::Node& window, int64_t packetId, NetEventListeners::Reader reader) {
    NetEventListeners::addEventListeners(packetId, reader);
    window.onClean([packetId, reader] { NetEventListeners::removeEventListeners(packetId, reader); });
}
