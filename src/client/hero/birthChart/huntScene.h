// Horoscope hunting: a scene of its own over the city, in which envoys of the stars bring horoscopes for gold.
#pragma once

namespace huntScene {

void pushScene();
void popScene();
bool isOpen();        // also while something covers it
void newhandReturn(); // the novice guide leaves the bag

} // namespace huntScene
