// What things in the game are made of: metal rims, lacquer, wood, parchment, stone, glass. Light falls from above.
#pragma once

#include "canvas.h"

namespace art {

struct Shape {
    enum Kind { Rounded, Tab, Round } kind = Rounded;
    double radius = 8;

    void trace(Canvas& canvas, Box box) const;
    Shape inside(double by) const { return {kind, radius > by ? radius - by : 1}; }
};

enum class State { Up, Down, Disabled };

// A metal band around the shape, so many pixels wide; gives the box that it leaves free.
Box rim(Canvas& canvas, Shape shape, Box box, Colour metal, double thickness);

void lacquer(Canvas& canvas, Shape shape, Box box, Colour colour, State state = State::Up); // a glossy button
void hollow(Canvas& canvas, Shape shape, Box box, Colour colour); // sunken and dark: cells, troughs, inner panels
void plate(Canvas& canvas, Shape shape, Box box, Colour metal, State state = State::Up);
void wood(Canvas& canvas, Shape shape, Box box, Colour tint);
void parchment(Canvas& canvas, Shape shape, Box box);
void glass(Canvas& canvas, Shape shape, Box box, Colour colour); // the glossy fill of a bar

void shadow(Canvas& canvas, Shape shape, Box box, double size);
void stud(Canvas& canvas, double x, double y, double radius, Colour metal);

} // namespace art
