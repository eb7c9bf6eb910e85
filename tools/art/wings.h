// Feathered wings that beat; each stage has its colour, and later ones are larger and shine.
#pragma once

#include "canvas.h"

namespace art {

void drawWings(Canvas& canvas, int stage, double beat); // beat: -1 to 1, from folded to spread

} // namespace art
