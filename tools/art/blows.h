// What flashes up in a battle: strokes, bolts, arrows, sparks, and what stays on a fighter.
#pragma once

#include "look.h"

namespace art {

bool isBlow(const Look& look);
void drawBlow(Canvas& canvas, const Look& look, double part); // of its time, from 0 to 1

} // namespace art
