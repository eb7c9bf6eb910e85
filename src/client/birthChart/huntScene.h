// Horoscope hunting.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace huntScene {

void callbackReceivePacket(BuffPacket& packet);
void setAutoCompose(bool automatic);
void pushScene();

} // namespace huntScene
