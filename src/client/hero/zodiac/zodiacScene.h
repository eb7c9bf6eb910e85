// The zodiac palaces: the next checkpoint, and the fight for it.
#pragma once

namespace zodiacScene {

void createScene();
void showProgress(); // in the open window: the signs of a passed checkpoint make way for those of the next one

} // namespace zodiacScene
