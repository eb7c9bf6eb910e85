// A city's street and the roofs above it: two pictures of the same row of houses.
#pragma once

#include "look.h"

namespace art {

void paintStreet(Canvas& canvas, const Look& look);
void paintRoofs(Canvas& canvas, const Look& look);

} // namespace art
