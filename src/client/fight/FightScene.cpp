#include "client/fight/FightScene.h"

#include "base/unbuilt.h"

namespace FightScene {

void groupfightDataCallback(BuffPacket&) { unbuilt("FightScene.groupfightDataCallback"); }
void pushScene(std::function<void()>, int64_t, float, int64_t) { unbuilt("FightScene.pushScene"); }

} // namespace FightScene
