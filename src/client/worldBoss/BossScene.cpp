#include "client/worldBoss/BossScene.h"

#include "base/unbuilt.h"

namespace BossScene {

void replaceScene(const Boss&, bool) { unbuilt("BossScene.replaceScene"); }
void release() { unbuilt("BossScene.release"); }
void OnEnter() { unbuilt("BossScene.OnEnter"); }
void bossBattleEnd() { unbuilt("BossScene.bossBattleEnd"); }

} // namespace BossScene
