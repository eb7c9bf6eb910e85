// A star that has been won falls onto its place: large, turning, one after the other.
//     for (int i = 1; i <= stars; ++i)
//         popIn(panel.put(engine::Sprite::create("ui/bombWindow/star.png"), placeOf(i)), i * 0.5);
#pragma once

#include "engine/node.h"

void popIn(engine::Node& star, double after); // at the scale that it has
