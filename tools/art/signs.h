// What lies on no ground, or is one by itself: dots, discs, shades, lines and medals.
#pragma once

#include "paint.h"

namespace art {

Room dot(Canvas& canvas, const Look& look, Box box, State state);
Room disc(Canvas& canvas, const Look& look, Box box, State state);
Room spokes(Canvas& canvas, const Look& look, Box box, State state); // of a waiting ring
Room shade(Canvas& canvas, const Look& look, Box box, State state);  // shadows, glows, dark covers
Room stripe(Canvas& canvas, const Look& look, Box box, State state);
// From the upper contestant to the next round, so far from the edges, where the line of another picture goes on.
Room bracketLine(Canvas& canvas, const Look& look, Box box, State state);
Room enamelMedal(Canvas& canvas, const Look& look, Box box, State state);
Room bronzeShield(Canvas& canvas, const Look& look, Box box, State state);
Room gameName(Canvas& canvas, const Look& look, Box box, State state);

} // namespace art
