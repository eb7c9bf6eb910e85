// A city's street and the roofs above it: pictures of the same row of houses that fit together.
#pragma once

#include "look.h"

namespace art {

void paintStreet(Canvas& canvas, const Look& look);
void paintRoofs(Canvas& canvas, const Look& look);
void paintSky(Canvas& canvas, const Look& look); // far hills behind the roofs

} // namespace art
