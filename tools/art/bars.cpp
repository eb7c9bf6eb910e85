// Troughs, what fills them, and lines.
#include "paint.h"

#include <algorithm>
#include <cmath>

namespace art {

namespace {

void fadingLine(Canvas& canvas, Box box, Colour metal) {
    canvas.across(box, {{0, metal.faded(0)}, {.25, metal.faded(.9)}, {.75, metal.faded(.9)}, {1, metal.faded(0)}});
}

void paintTrough(Canvas& canvas, const Look& look) {
    Box box = canvas.all();
    if (look.has("faded ends")) {
        const Colour dark(0x140a05, look.has("opaque") ? .95 : .75);
        canvas.across(box.inset(0, 1), {{0, dark.faded(0)}, {.2, dark}, {.8, dark}, {1, dark.faded(0)}});
        if (look.has("gold lines"))
            for (double y : {box.y + 1, box.bottom() - 3})
                fadingLine(canvas, {box.x, y, box.w, 2}, colourNamed("gold"));
        return;
    }
    double thick = std::min(look.number("rim", 3, "thick"), box.h * .2);
    Shape shape{Shape::Rounded, std::min(box.h / 2, look.has("text field") ? 8. : 14.)};
    Box free = rim(canvas, shape, box, look.rim(), thick);
    if (look.has("parchment"))
        parchment(canvas, shape.inside(thick), free);
    else
        hollow(canvas, shape.inside(thick), free, Colour(0x2c1c14));
}

// A piece of a ring, open to the left: it lies around a portrait whose middle is 12 left of the picture.
void paintCurved(Canvas& canvas, Box box, Colour colour) {
    constexpr double RADIUS = 58, HALF = .87;
    for (auto [paint, width] : {std::pair{Paint(Colour(0x140a05, .8)), 10.},
                                {Paint(colour.lighter(.5), colour.lighter(.15)), 8.},
                                {Paint(Colour(0xffffff, .4)), 2.}}) {
        cairo_new_path(canvas.cairo());
        cairo_arc(canvas.cairo(), box.x - 12, box.midY(), RADIUS, -HALF, HALF);
        canvas.stroke(paint, width);
    }
}

void paintFilling(Canvas& canvas, const Look& look) {
    Box box = canvas.all();
    if (look.has("curved"))
        return paintCurved(canvas, box, look.ground());
    if (look.has("glowing")) {
        canvas.glow(box.midX(), box.midY(), box.w * .6, look.ground().lighter(.2));
        return glass(canvas, {Shape::Rounded, 6}, box.inset(4, 3), look.ground().lighter(.15));
    }
    double clear = look.has("7 transparent") ? 7 : 0;
    Box body = box.inset(look.has("on every side") ? clear : 0, clear);
    double round = std::min(body.h / 2, 12.), beyond = round + 8; // an end that isn't its own goes on
    if (look.has("left end|middle of"))
        body.w += beyond;
    if (look.has("right end|middle of"))
        body.x -= beyond, body.w += beyond;
    glass(canvas, {Shape::Rounded, round}, body, look.ground());
}

} // namespace

void paintBar(Canvas& canvas, const std::string& kind, const Look& look) {
    if (kind == "line")
        fadingLine(canvas, {0, canvas.all().h / 2 - 1, canvas.all().w, 2}, look.ground("bronze").lighter(.25));
    else if (kind == "bar")
        paintTrough(canvas, look);
    else
        paintFilling(canvas, look);
}

} // namespace art
