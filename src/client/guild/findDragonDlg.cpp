#include "client/guild/findDragonDlg.h"

#include "base/unbuilt.h"

namespace findDragonScene {

void pushScene(bool) { unbuilt("findDragonScene.pushScene"); }
void popScene() { unbuilt("findDragonScene.popScene"); }

} // namespace findDragonScene
