// The battle scene.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <functional>

using native::BuffPacket;

namespace FightScene {

void groupfightDataCallback(BuffPacket& packet);
void pushScene(std::function<void()> onLeave, int64_t mapId, float posX = 0, int64_t sceneType = 0);

} // namespace FightScene
