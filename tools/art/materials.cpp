/*
 * Paints the surfaces that things are built of, by layers of colour ramps that are lighter above
 * and darker below. Apart from the stud, the painters lay their outline through Shape::trace and
 * then fill, stroke or clip it. A rim comes first and gives the box in which the caller goes on
 * with another surface. The planks are the one picture kept between calls.
 */
#include "materials.h"

#include <algorithm>
#include <random>

namespace art {

namespace {

const Colour shade(0x160a04);

// The painted planks of the package, small enough to be kept.
const Pixels& planks() {
    // A local static is filled once, even when several workers ask at the same time: the others
    // wait until it is ready.
    static const Pixels picture = [] {
        Canvas canvas(1400, 738);
        canvas.cover(load("maps/background.jpg"), canvas.all());
        return canvas.pixels();
    }();
    return picture;
}

} // namespace

// Only lays the path. A tab's corners are held to half the shorter side: in a box 40 by 12 a
// radius of 8 becomes 6.
void Shape::trace(Canvas& canvas, Box box) const {
    if (kind == Round)
        canvas.ellipse(box);
    else if (kind == Tab)
        canvas.tabbed(box, std::min(radius, box.shorter() / 2));
    else
        canvas.rounded(box, radius);
}

// Works from the outside in: a dark outline, the metal one pixel further in, then a dark middle
// over it, so that only the band stays. With a thickness of 5, a box 100 wide has a middle of 90
// and gives back 88, which leaves a dark line of one pixel inside the metal.
Box rim(Canvas& canvas, Shape shape, Box box, Colour metal, double thickness) {
    shape.trace(canvas, box.inset(.5));
    canvas.fill(shade);
    shape.inside(1).trace(canvas, box.inset(1));
    canvas.fill({{0, metal.lighter(.55)},
                 {.12, metal.lighter(.2)},
                 {.5, metal.darker(.25)},
                 {.85, metal.darker(.5)},
                 {1, metal.darker(.1)}});
    // The groove runs along the middle of the metal, which reaches from 1 to the thickness: for 6
    // that is 3.5.
    double middle = thickness / 2 + .5;
    if (thickness >= 4) {
        shape.inside(middle).trace(canvas, box.inset(middle));
        canvas.stroke(Paint(metal.darker(.55).faded(.7), metal.lighter(.3).faded(.5)), 1);
    }
    Box free = box.inset(thickness);
    shape.inside(thickness).trace(canvas, free);
    canvas.fill(shade);
    return free.inset(1);
}

// Only Down looks different; Disabled is painted like Up. The clip holds the gleam inside the
// shape and is lifted before the edge is stroked.
void lacquer(Canvas& canvas, Shape shape, Box box, Colour colour, State state) {
    bool down = state == State::Down;
    shape.trace(canvas, box);
    if (down)
        canvas.fill({{0, colour.darker(.62)}, {.25, colour.darker(.45)}, {1, colour.darker(.15)}});
    else
        canvas.fill({{0, colour.lighter(.30)},
                     {.42, colour.lighter(.04)},
                     {.5, colour.darker(.12)},
                     {.85, colour.darker(.42)},
                     {1, colour.darker(.25)}});
    canvas.save();
    canvas.clip();
    if (!down) {
        // The gleam of the sky above and the light that comes back from below.
        canvas.ellipse({box.x - box.w * .1, box.y - box.h * .62, box.w * 1.2, box.h * 1.08});
        canvas.fill(Paint(Colour(0xffffff, .06), Colour(0xffffff, .17)));
        canvas.glow(box.midX(), box.bottom() + box.h * .15, box.w * .45, colour.lighter(.45).faded(.45));
    }
    canvas.restore();
    shape.inside(1).trace(canvas, box.inset(.75));
    canvas.stroke(down ? Paint(Colour(0x000000, .55), colour.lighter(.3).faded(.3))
                       : Paint(colour.lighter(.7).faded(.65), colour.darker(.7).faded(.4)),
                  1.5);
}

void hollow(Canvas& canvas, Shape shape, Box box, Colour colour) {
    shape.trace(canvas, box);
    canvas.fill(Paint(colour.darker(.45), colour.lighter(.05)));
    canvas.save();
    canvas.clip();
    // The strokes grow from 2 to 10.8 wide and lie over each other, so the edge, which all of them
    // cover, is darkest and the shade thins towards the middle.
    for (int i = 0; i < 5; ++i) {
        shape.trace(canvas, box.inset(-1, -1).moved(0, -.5));
        canvas.stroke(Colour(0x000000, .16), 2 + i * 2.2);
    }
    canvas.restore();
}

void plate(Canvas& canvas, Shape shape, Box box, Colour metal, State state) {
    shape.trace(canvas, box);
    if (state == State::Down)
        canvas.fill(Paint(metal.darker(.66), metal.darker(.42)));
    else
        canvas.fill({{0, metal.lighter(.25)}, {.2, metal}, {.55, metal.darker(.3)}, {1, metal.darker(.48)}});
    shape.inside(1).trace(canvas, box.inset(.75));
    canvas.stroke(Paint(metal.lighter(.7).faded(state == State::Down ? .2 : .7), metal.darker(.7).faded(.4)), 1.5);
}

void wood(Canvas& canvas, Shape shape, Box box, Colour tint) {
    canvas.save();
    shape.trace(canvas, box);
    canvas.clip();
    canvas.cover(planks(), box);
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_MULTIPLY);
    canvas.fill(Paint(tint.lighter(.22), tint.darker(.05)));
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_OVER);
    canvas.restore();
}

void parchment(Canvas& canvas, Shape shape, Box box) {
    shape.trace(canvas, box);
    canvas.fill(Paint(Colour(0xf6e6bd), Colour(0xe0c48a)));
    canvas.save();
    canvas.clip();
    // A fixed seed gives the same box the same spots each time it is made.
    std::mt19937 random(7);
    auto within = [&](double from, double to) { return from + (to - from) * (random() % 1000) / 1000.; };
    for (int i = 0, spots = std::clamp(int(box.w * box.h / 1500), 12, 160); i < spots; ++i)
        canvas.glow(within(box.x, box.right()), within(box.y, box.bottom()), within(8, 60), Colour(0x8c5c1e, .13));
    for (int i = 0; i < 4; ++i) {
        shape.trace(canvas, box);
        canvas.stroke(Colour(0x7a4c18, .12), 3 + i * 5);
    }
    canvas.restore();
}

void glass(Canvas& canvas, Shape shape, Box box, Colour colour) {
    shape.trace(canvas, box);
    canvas.fill({{0, colour.lighter(.35)}, {.4, colour}, {.55, colour.darker(.2)}, {1, colour.darker(.45)}});
    canvas.save();
    canvas.clip();
    // The streak reaches 20 pixels past both sides, so that the clip cuts off its round ends; this
    // holds up to a height of some 140.
    canvas.rounded({box.x - 20, box.y + box.h * .14, box.w + 40, box.h * .28}, box.h * .14);
    canvas.fill(Colour(0xffffff, .34));
    canvas.restore();
}

void shadow(Canvas& canvas, Shape shape, Box box, double size) {
    for (int i = 0; i < 4; ++i) {
        // For a size of 8 the layers grow by 4, 2, 0 and -2: they overlap most in the middle and
        // leave a faint border. It darkens all within the shape, so it has to be laid before the
        // thing itself.
        double grow = size * (4 - i) / 4 - size / 2;
        Shape{shape.kind, shape.radius + grow}.trace(canvas, box.inset(-grow).moved(0, size / 3));
        canvas.fill(Colour(0x000000, .13));
    }
}

void stud(Canvas& canvas, double x, double y, double radius, Colour metal) {
    canvas.ellipse({x - radius - 1, y - radius, 2 * radius + 2, 2 * radius + 2});
    canvas.fill(Colour(0x140802, .75));
    canvas.ellipse({x - radius, y - radius, 2 * radius, 2 * radius});
    canvas.fill(Paint(metal.lighter(.6), metal.darker(.45)));
    canvas.ellipse({x - radius * .5, y - radius * .7, radius * .8, radius * .6});
    canvas.fill(Colour(0xffffff, .6));
}

} // namespace art
