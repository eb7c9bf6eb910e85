#include "client/embattle/embattleDlg.h"

#include "client/unbuilt.h"

namespace embattleScene {

void show() { unbuilt("embattleScene.show"); }

} // namespace embattleScene
