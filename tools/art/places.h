// The painted landscapes that places are made of, and what is added to each.
#pragma once

#include "look.h"

namespace art {

struct Place {
    const char* phrases; // in the list's description
    const char* picture;
    double upwards = .5; // which part is kept when its form differs: 0 the upper, 1 the lower
    uint32_t light = 0;  // what colours the whole
    double strength = 0;
    enum Ground { AsItIs, Clouds, Earth, Stone } ground = AsItIs;
    const char* left = nullptr; // portraits at the sides
    const char* right = nullptr;
    double horizon = .46; // from where down a floor of stone lies
    bool mirrored = true; // wide ones show the painting twice: its right edges meet in the middle, or its left ones
};

const Place& placeOf(const Look& look); // the first that its words fit, or one of those for any stage

} // namespace art
