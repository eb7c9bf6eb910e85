#include "client/zodiac/zodiacScene.h"

#include "client/unbuilt.h"

namespace zodiacScene {

void createScene() { unbuilt("zodiacScene.createScene"); }

} // namespace zodiacScene
