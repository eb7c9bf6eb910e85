// How much a value has grown: an arrow and green digits.
//     panel.put(gainNumber(20), {300, 86});     placed by the middle of its left edge
#pragma once

#include "base/lib/Common.h"

Ref<Node> gainNumber(int64_t gain); // less than 0: the arrow points down
