#include "client/gameNotice/pvNoticeScene.h"

#include "base/unbuilt.h"

namespace pvNoticeScene {

void createScene() { unbuilt("pvNoticeScene.createScene"); }

} // namespace pvNoticeScene
