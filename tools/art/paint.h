// Paints one picture from its description. Most are a ground (a button, a cell, a plate), on it an emblem and words.
#pragma once

#include "list.h"
#include "look.h"
#include "materials.h"

namespace art {

Pixels paint(const Row& row);

// The rooms that the kinds of pictures are made in.
// What lies on a ground has this room. A framed picture fills it, its own ground included, and is cut by the frame.
struct Room {
    Box box;
    bool framed = false;
};
Room paintGround(Canvas& canvas, const Look& look, State state);
void paintWindow(Canvas& canvas, const Look& look);
void paintBar(Canvas& canvas, const std::string& kind, const Look& look); // troughs, what fills them, lines
void paintPortrait(Canvas& canvas, const Look& look);
void paintScene(Canvas& canvas, const Row& row, const Look& look);
void paintDigit(Canvas& canvas, const Look& look);

Pixels inGrey(const Pixels& picture);

} // namespace art
