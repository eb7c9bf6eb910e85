// Cut stones: the higher the grade, from 0 to 3, the larger, finer and brighter.
#pragma once

#include "canvas.h"

namespace art {

void drawGem(Canvas& canvas, Box box, Colour colour, int grade);

} // namespace art
