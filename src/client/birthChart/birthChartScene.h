// The horoscope exchange.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace birthChartScene {

void callbackReceivePacket(BuffPacket& packet);

} // namespace birthChartScene
