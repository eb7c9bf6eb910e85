// Where beasts live: what stands over a landscape so that it becomes their cave or their den.
#pragma once

#include "canvas.h"

namespace art {

void paintCave(Canvas& canvas, double horizon);    // the landscape is seen through its mouths, bats hang in them
void paintSeaCave(Canvas& canvas, double horizon); // the sea comes in through its mouths, crabs sit at the pools
void paintDen(Canvas& canvas, double horizon);     // boulders with dark holes between them, bones before those

} // namespace art
