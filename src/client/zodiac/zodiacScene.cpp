#include "client/zodiac/zodiacScene.h"

#include "base/unbuilt.h"

namespace zodiacScene {

void createScene() { unbuilt("zodiacScene.createScene"); }

} // namespace zodiacScene
