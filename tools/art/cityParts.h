// What the pictures of cities are built of. Everything is drawn in the units of the screen: 768 high, the city two
// screens wide. The roofs stand in the upper strip, their eaves meet the street's picture.
#pragma once

#include "canvas.h"

namespace art {

constexpr double cityWidth = 2048, eaves = 160, ground = 446, screen = 768;

void courses(Canvas& canvas, Box wall, Colour stone, unsigned seed); // of hewn stone
void beam(Canvas& canvas, Box box);                                  // of oak
void sea(Canvas& canvas, Box box, unsigned seed);                    // from the horizon to the shore

// Pieces of the row along the street, and what of them rises above the eaves.
void paintQuay(Canvas& canvas, double x, double width, unsigned style);
void paintShipOverQuay(Canvas& canvas, double x, double width, unsigned style);
void paintRampart(Canvas& canvas, double x, double width, unsigned style);
void paintBattlements(Canvas& canvas, double x, double width, unsigned style);
void paintForge(Canvas& canvas, double x, double width, unsigned style);
void paintSmoke(Canvas& canvas, double x, double y); // from a forge's chimney

} // namespace art
