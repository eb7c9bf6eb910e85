// What a widget opens lies over its neighbours, also those that came later: for as long as the opened part is there,
// the widget itself is the highest of them, and the opened part takes touches before them. The second half of a double
// tap presses neither what has opened under the finger nor what lies there once it has closed.
//     keepOverNeighbours(*this, *popup_);
#pragma once

#include "engine/node.h"

void keepOverNeighbours(engine::Node& widget, engine::Node& opened);
