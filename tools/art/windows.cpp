// Panels and windows, also those that are stretched by their middle: there nothing may depend on the place.
#include "paint.h"

#include <algorithm>

namespace art {

void paintWindow(Canvas& canvas, const Look& look) {
    Box box = canvas.all();
    double thick = std::min({look.number("most", 6, "thick"), box.shorter() * .08, 7.});
    if (look.has("hairline|thin"))
        thick = std::min(thick, 2.5);
    Shape shape{Shape::Rounded, std::min(box.shorter() * .1, 14.)};
    Colour colour = look.ground("walnut");
    Box free = rim(canvas, shape, box, look.rim(), thick);
    Shape inner = shape.inside(thick);

    double header = look.number("band", 0, "high");
    bool stretched = look.has("centre");
    if (look.has("map")) {
        canvas.save();
        inner.trace(canvas, free);
        canvas.clip();
        canvas.cover(load("maps/titlescreen.png"), free);
        canvas.restore();
    } else if (!stretched && look.has("walnut")) {
        wood(canvas, inner, free, Colour(0x7a5234));
    } else if (look.has("parchment")) {
        parchment(canvas, inner, free);
    } else if (look.has("sunken|inner panel|number field|tip box|felt")) {
        inner.trace(canvas, free);
        canvas.fill(colour.faded(look.has("tip box") ? .93 : 1));
        inner.trace(canvas, free.inset(.75));
        canvas.stroke(Paint(Colour(0x000000, .6), Colour(0xffffff, .12)), 1.5);
    } else {
        inner.trace(canvas, free);
        canvas.fill(Paint(colour.lighter(.12), colour.darker(.25)));
        inner.trace(canvas, free.inset(.75));
        canvas.stroke(Paint(Colour(0xffe0b0, .35), Colour(0x000000, .4)), 1.5);
    }
    if (header) {
        Box band{free.x, free.y, free.w, header - free.y};
        canvas.save();
        inner.trace(canvas, free);
        canvas.clip();
        canvas.rounded(band, 0).fill(Paint(Colour(0x2c1408, .35), Colour(0x160a04, .72)));
        canvas.rounded({band.x, band.bottom() - 3, band.w, 3}, 0)
            .fill(Paint(colourNamed("gold").lighter(.3), colourNamed("bronze").darker(.4)));
        canvas.restore();
    }
    if (look.has("carved corners") || (!stretched && box.w > 300)) {
        double at = std::max(thick + 4, 9.);
        for (double x : {box.x + at, box.right() - at})
            for (double y : {box.y + at, box.bottom() - at})
                stud(canvas, x, y, std::min(5., box.shorter() * .03), look.rim());
    }
}

} // namespace art
