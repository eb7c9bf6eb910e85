// Indoors: pillars, banners and fires over a floor of stone.
#pragma once

#include "look.h"

namespace art {

void paintHall(Canvas& canvas, const Look& look);
void stoneFloor(Canvas& canvas, double horizon, Colour stone); // from the horizon down, in perspective
void paintAltarPillar(Canvas& canvas, const Look& look);       // with a bowl, and a flame of its colour in it
void paintPlinth(Canvas& canvas);                              // carries something, and its name
void paintStatue(Canvas& canvas);                              // of a dragon, in the niche of a shrine
void paintVictory(Canvas& canvas);                             // the board after a battle

} // namespace art
