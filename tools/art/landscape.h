// Landscapes: two paintings side by side, and the ground of one before them.
#pragma once

#include "canvas.h"
#include "places.h"

namespace art {

void paintLandscape(Canvas& canvas, const Place& place);

} // namespace art
