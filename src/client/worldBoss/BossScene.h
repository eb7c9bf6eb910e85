// The boss map.
#pragma once

namespace BossScene {

void release();
void OnEnter();
void bossBattleEnd();

} // namespace BossScene
