// The painted landscapes that places are made of, and what is added to each.
#pragma once

#include "look.h"

namespace art {

namespace painting {
constexpr const char *alps = "story/landscape-mountains-04.jpg", *lake = "story/landscape-mountains-01.jpg",
                     *slopes = "story/landscape-mountains-02.jpg", *coast = "story/landscape-mountains-03.jpg",
                     *rock = "story/landscape-mountains-05.jpg", *hills = "story/landscape-hills-01.jpg",
                     *keep = "story/landscape-hills-02.jpg", *castle = "story/landscape-castle.jpg",
                     *plain = "story/landscape-plain.jpg", *field = "story/landscape-battlefield_nohumans.jpg",
                     *grove = "story/grim-altar.jpg", *shore = "story/landscape-coast.jpg",
                     *swamp = "story/swamp-01.jpg", *mire = "story/swamp-02.jpg";
}

// A part of a painting, in thousandths of its width and height.
struct Part {
    const char* painting = nullptr;
    double x = 0, y = 0, w = 1000, h = 1000;
    bool mirrored = false;
};

struct Place {
    const char* phrases = ""; // in the list's description
    Part far;
    Part beside;        // goes on to the right of it
    Part ground;        // in front of both, where people walk
    uint32_t light = 0; // what colours the whole
    double strength = 0;
    enum Front { AsItIs, Clouds, Floor, Terrace } front = AsItIs;
    void (*over)(Canvas& canvas, double horizon) = nullptr; // what stands over the landscape
    const char* left = nullptr;                             // portraits at the sides
    const char* right = nullptr;
    double horizon = .41; // from where down the ground or the floor lies
};

const Place& placeOf(const Look& look); // the first that its words fit, or one of those for any stage

} // namespace art
