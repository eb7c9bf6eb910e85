#include "client/guild/sacrificeDlg.h"

#include "base/unbuilt.h"

namespace sacrificeScene {

void pushScene(bool) { unbuilt("sacrificeScene.pushScene"); }
void popScene() { unbuilt("sacrificeScene.popScene"); }

} // namespace sacrificeScene
