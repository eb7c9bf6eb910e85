#include "client/gameNotice/areaNoticeScene.h"

#include "client/unbuilt.h"

namespace areaNoticeScene {

void createScene(engine::Scene&) { unbuilt("areaNoticeScene.createScene"); }

} // namespace areaNoticeScene
