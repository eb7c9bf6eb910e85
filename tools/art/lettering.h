// Words painted into a picture.
#pragma once

#include "canvas.h"

namespace art {

constexpr const char* titleFont = "Oldania ADF Std";
constexpr const char* numberFont = "Lato Black";
constexpr const char* smallFont = "Cabin";
constexpr double readable = 18; // from this size on the title font is

struct Lettering {
    Paint paint = Paint(Colour(0xfff3c0), Colour(0xd08a24));
    Colour outline = Colour(0x2a1004);
    double edge = .12; // of the letters' height
    double align = .5; // 0: left, 1: right
    double size = 0;   // the largest; 0: as large as fits
    double slant = 0;
    const char* font = titleFont;
};

Lettering lettering(Colour colour); // shaded from light to dark

// As large as the box allows; gives the box that the words take.
Box write(Canvas& canvas, const std::string& words, Box box, const Lettering& style = {});

} // namespace art
