// The zodiac palaces.
#pragma once

namespace zodiacScene {

void createScene();

} // namespace zodiacScene
