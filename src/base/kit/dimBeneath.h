// What lies under a window is dim, so that nothing of it seems to belong to the window. Of several windows that lie on
// each other, only the highest dims: the city and the windows beneath it, once.
#pragma once

#include "base/lib/Common.h"

void dimBeneath(Node& window); // whose origin is that of the screen
