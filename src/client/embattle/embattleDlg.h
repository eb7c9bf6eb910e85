// The formation dialog.
#pragma once

namespace embattleScene {

void show();

} // namespace embattleScene
