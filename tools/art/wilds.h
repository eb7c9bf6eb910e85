// The wild: what turns a landscape into a swamp or into the foot of a waterfall, and the stones and pools there.
#pragma once

#include "canvas.h"

#include <random>

namespace art {

using Outline = std::vector<std::pair<double, double>>;

struct Stone {
    size_t which;
    double x, foot, width; // its middle, where it stands
    bool mirrored = false;
};
constexpr size_t boulders = 4, crag = boulders; // so many kinds, and one that is as high as a wall
void boulder(Canvas& canvas, const Pixels& painting, const Stone& stone, Colour shade = Colour(0, 0)); // of the alps

void pool(Canvas& canvas, Box box, Colour light, std::mt19937& random); // the light lies on its far side

void paintSwamp(Canvas& canvas, double horizon);     // mud with reeds and dark pools, mist over the water behind it
void paintWaterfall(Canvas& canvas, double horizon); // white water falls over a cliff, among ferns and wet stones

} // namespace art
