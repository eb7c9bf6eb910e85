#include "client/guild/sealFiendDlg.h"

#include "base/unbuilt.h"

namespace sealFiendScene {

void pushScene(bool) { unbuilt("sealFiendScene.pushScene"); }
void popScene() { unbuilt("sealFiendScene.popScene"); }

} // namespace sealFiendScene
