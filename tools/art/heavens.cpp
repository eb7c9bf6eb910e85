/*
 * Paints a night sky and two kinds of ringed circle. starrySky takes its chance from one
 * generator, which it hands on by reference to the constellations, so an added or dropped draw
 * changes all that is drawn after it. The two circles use no chance: they find places with
 * onCircle and let around turn the canvas there, so that signs and runes stand with their heads
 * outward.
 */
#include "heavens.h"

#include "lettering.h"

#include <cmath>
#include <random>

namespace art {

namespace {

using Point = std::pair<double, double>;

// Angle 0 is at the top and angles grow clockwise, as y runs down: a quarter turn gives {x +
// radius, y}. cairo_rotate turns the same way, so around can use the same angle.
Point onCircle(double x, double y, double radius, double angle) {
    return {x + radius * std::sin(angle), y - radius * std::cos(angle)};
}

void ring(Canvas& canvas, double x, double y, double radius, Colour light, double width) {
    canvas.ellipse({x - radius, y - radius, 2 * radius, 2 * radius});
    canvas.stroke(light.faded(.25), width * 4).stroke(light, width);
}

void star(Canvas& canvas, double x, double y, double size) {
    canvas.glow(x, y, size * 4, Colour(0xa8d0ff, .35));
    canvas.ellipse({x - size, y - size, 2 * size, 2 * size}).fill(Colour(0xf4faff, .8));
}

// A figure of the sky: its stars follow one another, each a little aside.
void constellation(Canvas& canvas, Box box, std::mt19937& random) {
    std::vector<Point> stars;
    for (double at = .08; at < .95; at += .2)
        stars.emplace_back(box.x + box.w * at, box.y + box.h * (.15 + random() % 70 / 100.));
    // With an empty path the first cairo_line_to only sets the starting point. Without this, the
    // line could run on from whatever was drawn before.
    cairo_new_path(canvas.cairo());
    for (auto [x, y] : stars)
        cairo_line_to(canvas.cairo(), x, y);
    canvas.stroke(Colour(0x9cc4f0, .32), 1.4);
    for (auto [x, y] : stars)
        star(canvas, x, y, 1.6 + random() % 14 / 10.);
}

// Paints something upright at its place on a circle.
template <typename Painter>
void around(Canvas& canvas, Point middle, double angle, Painter paint) {
    canvas.save();
    cairo_translate(canvas.cairo(), middle.first, middle.second);
    cairo_rotate(canvas.cairo(), angle);
    paint();
    canvas.restore();
}

// A stave with a branch or two, as they are cut with a knife.
void rune(Canvas& canvas, double size, unsigned which, Colour light) {
    // Remainders of which choose the shape: 7 gives one branch to the right from the middle, 0
    // gives a high one to the left and a second to the right. The 1. keeps the subtraction out of
    // unsigned numbers, where 0 - 1 would wrap.
    const double half = size / 2, side = which % 2 ? half * .7 : -half * .7, branch = half * (which % 3 - 1.) * .6;
    canvas.polygon({{0, -half}, {0, half}}).stroke(light, 2);
    canvas.polygon({{0, branch}, {side, branch - half * .6}}).stroke(light, 2);
    if (which % 4 < 2)
        canvas.polygon({{0, branch + half * .5}, {which % 5 < 2 ? -side : side, branch - half * .1}}).stroke(light, 2);
}

} // namespace

void starrySky(Canvas& canvas, Box box, unsigned seed) {
    std::mt19937 random(seed);
    auto within = [&](double length) { return length * double(random() % 10000) / 10000; };
    canvas.save();
    // Glows and stars near the border reach past the box, so all is clipped to it.
    canvas.rounded(box, 0).clip();
    canvas.fill({{0, Colour(0x0a1030)}, {.55, Colour(0x1a2c66)}, {1, Colour(0x3a4f8c)}});
    for (int i = 0; i < 70; ++i) { // the milky way, from the lower left up to the right
        const double along = within(1), aside = within(.24) - .12;
        canvas.glow(box.x + box.w * along, box.y + box.h * (.85 - .75 * along + aside), box.h * (.08 + within(.14)),
                    Colour(i % 3 ? 0x7090e0 : 0xa080d0, .1));
    }
    // One star for each 1500 of area: 600 by 400 gives 160. Another box size thus changes the
    // figures too, even with the same seed.
    for (int i = 0; i < box.w * box.h / 1500; ++i) {
        const double size = .4 + within(1.1), x = box.x + within(box.w), y = box.y + within(box.h);
        canvas.ellipse({x - size, y - size, 2 * size, 2 * size}).fill(Colour(0xe8f0ff, .25 + within(.6)));
    }
    const double w = box.w / 4, h = box.h / 3;
    for (int column = 0; column < 4; ++column)
        for (int row = 0; row < 3; ++row)
            if ((column + row) % 2 == 0)
                constellation(canvas, Box{box.x + w * column, box.y + h * row, w, h}.inset(w * .08, h * .1), random);
    canvas.restore();
}

void skyWheel(Canvas& canvas, double x, double y, double radius) {
    constexpr int signs = 12;
    const Colour light(0x9cc8ff, .5);
    const double inner = radius * .78, between = (radius + inner) / 2;
    canvas.glow(x, y, radius * 1.15, Colour(0x60a0ff, .3));
    ring(canvas, x, y, radius, light, 2.2);
    ring(canvas, x, y, inner, light, 1.6);
    ring(canvas, x, y, radius * .3, light.faded(.3), 1.4);
    for (int i = 0; i < signs; ++i) {
        const double angle = 2 * M_PI * i / signs, edge = angle + M_PI / signs;
        // Edges lie half a step past the signs, so the lines part them. Each chord skips five
        // steps of twelve; as these share no factor, the chords join into one closed star.
        const Point from = onCircle(x, y, inner, edge), to = onCircle(x, y, radius, edge),
                    next = onCircle(x, y, inner, edge + 2 * M_PI * 5 / signs);
        canvas.polygon({from, to}).stroke(light, 1.4);
        canvas.polygon({from, next}).stroke(light.faded(.16), 1.2);
        // One character in UTF-8: the last byte runs from 0x88 to 0x93, which gives U+2648 to
        // U+2653.
        const std::string sign = {char(0xe2), char(0x99), char(0x88 + i)}; // from the ram on
        around(canvas, onCircle(x, y, between, angle), angle, [&, size = radius * .15] {
            write(canvas, sign, {-size / 2, -size / 2, size, size},
                  {.paint = Colour(0xd0e6ff, .75), .edge = 0, .font = "DejaVu Sans"});
        });
    }
}

void runeCircle(Canvas& canvas, double x, double y, double radius, Colour light) {
    constexpr int runes = 24;
    const double inner = radius * .82;
    canvas.glow(x, y, radius * 1.2, light.faded(.35));
    ring(canvas, x, y, radius, light.faded(.6), 3);
    ring(canvas, x, y, inner, light.faded(.5), 2);
    ring(canvas, x, y, radius * .36, light.faded(.45), 2);
    for (int turned : {0, 1}) {
        std::vector<Point> square;
        for (int i = 0; i < 4; ++i)
            square.push_back(onCircle(x, y, inner, M_PI / 4 * (2 * i + turned)));
        canvas.polygon(square).stroke(light.faded(.35), 2);
    }
    for (int i = 0; i < runes; ++i) {
        const double angle = 2 * M_PI * i / runes;
        // Steps of 7 change the remainders that rune goes by, so neighbours differ in shape.
        around(canvas, onCircle(x, y, (radius + inner) / 2, angle), angle,
               [&] { rune(canvas, radius * .11, unsigned(i * 7), light.faded(.8)); });
    }
}

} // namespace art
