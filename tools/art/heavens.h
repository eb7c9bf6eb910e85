// The night sky, and the circles that are read in it or cut into rock.
#pragma once

#include "canvas.h"

namespace art {

void starrySky(Canvas& canvas, Box box, unsigned seed); // with its figures, lines between stars

// Rings with the twelve signs of the sky between them.
void skyWheel(Canvas& canvas, double x, double y, double radius);

// Rings of runes, and in them the star of two squares: what a place of power has.
void runeCircle(Canvas& canvas, double x, double y, double radius, Colour light);

} // namespace art
