#include "client/worldBoss/BossScene.h"

#include "base/unbuilt.h"

namespace BossScene {

void release() { unbuilt("BossScene.release"); }
void OnEnter() { unbuilt("BossScene.OnEnter"); }
void bossBattleEnd() { unbuilt("BossScene.bossBattleEnd"); }

} // namespace BossScene
