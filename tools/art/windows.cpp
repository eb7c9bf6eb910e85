// Panels and windows, also those that are stretched by their middle: there nothing may depend on the place.
#include "heavens.h"
#include "lettering.h"
#include "paint.h"
#include "worldMap.h"

#include <algorithm>

namespace art {

namespace {

void corners(Canvas& canvas, Box box, double at, Colour metal) {
    for (double x : {box.x + at, box.right() - at})
        for (double y : {box.y + at, box.bottom() - at})
            stud(canvas, x, y, std::min(5., box.shorter() * .035), metal);
}

// Parchment held by wood, held by gold.
void sheetInWood(Canvas& canvas, Box box, Colour metal) {
    Shape shape{Shape::Rounded, 14};
    double broad = std::clamp(box.shorter() * .05, 7., 14.);
    Box planks = rim(canvas, shape, box, metal, 3.5);
    wood(canvas, shape.inside(3), planks, Colour(0x8a5630));
    Box sheet = planks.inset(broad);
    parchment(canvas, {Shape::Rounded, 7}, sheet);
    canvas.rounded(sheet, 7).stroke(Colour(0x3a2010), 2.5);
    canvas.rounded(sheet.inset(4), 5).stroke(Colour(0x8a5a20, .35), 1.2);
    corners(canvas, box, broad * .5 + 4.5, metal);
}

// What most messages stand on: dark, held by a narrow band of wood between two lines of gold.
void tipBox(Canvas& canvas, Box box, Colour metal) {
    Shape shape{Shape::Rounded, 9};
    Box band = rim(canvas, shape, box, metal, 2);
    shape.inside(2).trace(canvas, band);
    canvas.fill(Paint(Colour(0x7c4a28), Colour(0x4a2814)));
    Box free = band.inset(3);
    shape.inside(6).trace(canvas, free);
    canvas.fill(Paint(Colour(0x2b1a10), Colour(0x140c07)));
    shape.inside(6).trace(canvas, free.inset(.5));
    canvas.stroke(Paint(metal.darker(.5), metal.darker(.2)), 1);
    for (double x : {box.x + 7.5, box.right() - 7.5})
        for (double y : {box.y + 7.5, box.bottom() - 7.5})
            stud(canvas, x, y, 3, metal);
}

// What holds the player's head: a ring for the portrait, with room around it for a bar, and beside it a plate with a
// row for each number. Above the plate and under the ring other things find their place; nothing lies at the left edge.
void headHolder(Canvas& canvas) {
    Colour gold = colourNamed("gold");
    Box board{96, 39, 254, 99};
    Shape shape{Shape::Rounded, 12};
    shadow(canvas, shape, board, 5);
    Box inner = rim(canvas, shape, board, gold, 3);
    wood(canvas, shape.inside(3), inner, Colour(0x7a4c2c));
    for (int row = 0; row < 3; ++row) {
        Box groove{146, 45. + row * 30, 194, 27};
        canvas.rounded(groove, groove.h / 2).fill(Paint(Colour(0x120804, .8), Colour(0x2c1a0e, .7)));
        canvas.stroke(Paint(Colour(0x000000, .5), Colour(0xffd890, .35)), 1.2);
    }
    Box ring{11, 1, 134, 134};
    shadow(canvas, {Shape::Round}, ring, 5);
    Box hole = rim(canvas, {Shape::Round}, ring, gold, 4);
    hollow(canvas, {Shape::Round}, hole, Colour(0x3a2414));
}

// The sky in which stars are hunted, with a faint ring for each that may come to lie there.
void huntingSky(Canvas& canvas, Box box) {
    constexpr double left = 70, top = 298, step = 100, ring = 38;
    starrySky(canvas, box, 5);
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 7; ++column) {
            const double x = left + step * column, y = top + step * row;
            canvas.ellipse({x - ring, y - ring, 2 * ring, 2 * ring}).fill(Colour(0x060c24, .35));
            canvas.stroke(Colour(0xa8ccff, .3), 2);
        }
}

void paintFrame(Canvas& canvas, const Look& look) {
    Box box = canvas.all();
    if (look.has("holder of the own head"))
        return headHolder(canvas);
    if (look.has("over the whole screen")) // screens cut it at two sides, so it has no rim
        return wood(canvas, {}, box.inset(-10), Colour(0x7a5238));
    if (look.has("wooden frame"))
        return sheetInWood(canvas, box, look.rim("gold"));
    if (look.has("tip box"))
        return tipBox(canvas, box, look.rim("gold"));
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
        Canvas map(1024, 768);
        paintWorldMap(map, false);
        constexpr int table = 34; // on which it lies
        canvas.stretch(cut(map.pixels(), table, table, 1024 - 2 * table, 768 - 2 * table),
                       {free.x, free.y + header, free.w, free.h - header});
        canvas.rounded(free, 0).fill(Colour(0x4a2408, .38)); // what lies on it stands out
        canvas.restore();
    } else if (look.has("sky")) {
        canvas.save();
        inner.trace(canvas, free);
        canvas.clip();
        look.has("wheel") ? starrySky(canvas, free, 2) : huntingSky(canvas, free);
        if (look.has("wheel"))
            skyWheel(canvas, free.midX(), free.midY(), free.shorter() * .47);
        canvas.restore();
    } else if (!stretched && look.has("walnut")) {
        wood(canvas, inner, free, Colour(0x44291a));
    } else if (look.has("parchment")) {
        parchment(canvas, inner, free);
    } else if (look.has("sunken|inner panel|number field|felt")) {
        inner.trace(canvas, free);
        canvas.fill(colour);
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
    if (look.has("carved corners") || (!stretched && box.w > 300))
        corners(canvas, box, std::max(thick + 4, 9.), look.rim());
}

} // namespace

void paintWindow(Canvas& canvas, const Look& look) {
    paintFrame(canvas, look);
    if (look.words.empty())
        return;
    const Box box = canvas.all();
    const Box title{box.w * .2, 18, box.w * .6, std::min(58., box.h * .16)};
    canvas.picture(
        paint({"title.png", int(title.w), int(title.h), "badge", "red ribbon with the words " + look.words, ""}),
        title);
}

} // namespace art
