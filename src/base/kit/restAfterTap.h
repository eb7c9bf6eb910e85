// For a button that a tap has changed, as "begin" to "stop", or that opens something which takes a moment, as a phone's
// pay screen: the second half of a double tap leaves it alone. For buttons that come where others lay: so does a tap
// that was meant for those.
// They rest wherever the last tap was; touches::screenChanged() guards the place of that tap, whatever lies there now.
#pragma once

#include "engine/node.h"

void restAfterTap(engine::Node& button);
void restButtonsIn(engine::Node& contents); // which have just replaced others
