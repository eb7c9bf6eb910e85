// Gold to be bought: a handful of coins up to a chest that can't hold them.
#pragma once

#include "canvas.h"

namespace art {

constexpr int richest = 12;
void drawHoard(Canvas& canvas, Box box, int grade); // from 1

} // namespace art
