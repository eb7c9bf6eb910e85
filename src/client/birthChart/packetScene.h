// The horoscope bag.
#pragma once

#include <cstdint>

namespace packetScene {

void pushScene();
void requestPacket(int64_t roleId);

} // namespace packetScene
