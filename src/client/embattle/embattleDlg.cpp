/*
 * Reports the request to show the dialog by name through unbuilt.
 */
#include "client/embattle/embattleDlg.h"

#include "base/unbuilt.h"

namespace embattleScene {

void show() { unbuilt("embattleScene.show"); }

} // namespace embattleScene
