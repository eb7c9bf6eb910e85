#include "client/gameNotice/pvNoticeScene.h"

#include "client/unbuilt.h"

namespace pvNoticeScene {

void createScene() { unbuilt("pvNoticeScene.createScene"); }

} // namespace pvNoticeScene
