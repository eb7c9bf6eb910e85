// The horoscope bag, over whatever scene runs.
#pragma once

namespace packetScene {

void pushScene();
void popScene();
bool isOpen();

} // namespace packetScene
