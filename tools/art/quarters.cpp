// What gives a city its own face: a harbour's quay with ships, a fortress' walls and forges.
#include "cityParts.h"
#include "emblem.h"
#include "materials.h"

#include <algorithm>
#include <cmath>
#include <random>

namespace art {

namespace {

const Colour ink(0x20120a);

// The new path drops what an earlier shape left behind; a stroke keeps its path, and without this
// the old outline would be drawn again with the line.
void line(Canvas& canvas, double x0, double y0, double x1, double y1, Colour colour, double width) {
    cairo_new_path(canvas.cairo());
    cairo_move_to(canvas.cairo(), x0, y0);
    cairo_line_to(canvas.cairo(), x1, y1);
    canvas.stroke(colour, width);
}

// The ropes come first, so the mast covers their upper ends. The foot is left bare for the caller
// to cover; in a ship the hull does that.
void mast(Canvas& canvas, double x, double foot, double top, double reach, Colour flag) {
    for (double side : {-1., 1.}) // what holds it
        for (double at : {.55, .8})
            line(canvas, x, top + 22, x + side * reach * at, foot, Colour(0x2a1c10, .75), 1.6);
    canvas.rounded({x - 4, top, 8, foot - top}, 3).stroke(ink, 2).fill(Paint(Colour(0xa87848), Colour(0x5a3a20)));
    for (double part : {.16, .48}) { // sails, furled on their yards
        // The lower yard is the longer one: with a reach of 100, half of it is about 68 for the
        // upper and 81 for the lower.
        double y = top + (foot - top) * part, half = reach * (.62 + part * .4);
        canvas.rounded({x - half, y - 3, 2 * half, 6}, 3).stroke(ink, 2).fill(Colour(0x7a5230));
        for (int i = 0; i < 6; ++i) {
            double w = 2 * half * .9 / 6;
            canvas.ellipse({x - half * .9 + i * w, y + 1, w + 3, 17});
            canvas.stroke(Colour(0x3a2818, .8), 2).fill(Paint(Colour(0xfaf0da), Colour(0xbca888)));
        }
    }
    canvas.polygon({{x + 3, top - 6}, {x + 40, top + 3}, {x + 3, top + 12}}).stroke(ink, 2);
    canvas.fill(Paint(flag.lighter(.15), flag.darker(.3)));
}

// Moored along the quay, which hides its keel.
void ship(Canvas& canvas, double x, double w, unsigned seed) {
    static const uint32_t flags[] = {0xc03a2a, 0x2f6aa8, 0xd09a2a, 0x3f8a4a};
    const double deck = ground - 118, keel = ground + 4;
    // The seed alone decides how ships of one size differ. Odd ones have darker wood, and the
    // remainder by 4 picks the flag for both masts: seed 7 gives dark wood, the fourth flag and
    // mast tops at 33 and 57.
    const Colour wood = Colour(0x8a5630).mixed(Colour(seed % 2 ? 0x3a2418 : 0xb07a40), .3);
    mast(canvas, x + w * .36, deck, 26 + seed % 20, w * .22, Colour(flags[seed % 4]));
    mast(canvas, x + w * .68, deck, 50 + seed % 24, w * .18, Colour(flags[seed % 4]));
    canvas.rounded({x + w * .8, deck - 44, w * .17, 52}, 4)
        .stroke(ink, 3)
        .fill(Paint(wood.lighter(.2), wood.darker(.2)));
    canvas.rounded({x + w * .84, deck - 32, w * .08, 18}, 3).fill(Paint(Colour(0xffe0a0), Colour(0xd88a30)));
    // The first four points run along the rail from left to right. The golden line at the end
    // takes them by index, so they must stay first and in this order.
    std::vector<std::pair<double, double>> hull{
        {x - 18, deck - 22}, {x + w * .2, deck + 8}, {x + w * .76, deck + 8},  {x + w + 6, deck - 18},
        {x + w - 8, keel},   {x + w * .1, keel},     {x + w * .02, deck + 50.}};
    canvas.polygon(hull).stroke(ink, 5).fill(Paint(wood.lighter(.12), wood.darker(.5)));
    canvas.save();
    canvas.polygon(hull).clip();
    for (double y = deck + 26; y < keel; y += 15)
        line(canvas, x - 20, y - 6, x + w + 10, y, Colour(0x1c0e06, .4), 2);
    for (int i = 0; i < 5; ++i) // gun ports
        canvas.rounded({x + w * (.2 + i * .14), deck + 36, 18, 16}, 2)
            .fill(Colour(0x1c0e06))
            .stroke(Colour(0xb08040), 2);
    canvas.restore();
    // Painted after the clip is lifted, or the outer half of the rail would be cut away.
    for (auto [from, to] : {std::pair{0, 1}, {1, 2}, {2, 3}})
        line(canvas, hull[from].first, hull[from].second, hull[to].first, hull[to].second, Colour(0xd8a850), 5);
}

void bollard(Canvas& canvas, double x) {
    canvas.rounded({x - 9, ground - 30, 18, 38}, 6).stroke(ink, 2.5).fill(Paint(Colour(0x8a6a48), Colour(0x4a301c)));
    canvas.rounded({x - 12, ground - 22, 24, 8}, 4).stroke(ink, 2).fill(Paint(Colour(0xd8c08c), Colour(0x9a7c4c)));
}

void ember(Canvas& canvas, double x, double y, double size) {
    canvas.glow(x, y, size * 2.4, Colour(0xff7020, .7));
    canvas.glow(x, y, size, Colour(0xffe080, .95));
}

} // namespace

void sea(Canvas& canvas, Box box, unsigned seed) {
    canvas.rounded(box, 0).fill({{0, Colour(0x9fc0cc)}, {.25, Colour(0x5f93a8)}, {1, Colour(0x1f4a60)}});
    canvas.save();
    // The fill leaves the path of the box in place, and that path becomes the clip which keeps the
    // waves inside.
    canvas.clip();
    std::mt19937 random(seed);
    for (int i = 0; i < box.w * 1.1; ++i) {
        // The power draws the waves towards the horizon: .5 becomes about .38. Depth also sets
        // their size, so far ones are short and thin, near ones long and thick.
        double depth = std::pow(random() % 1000 / 1000., 1.4), y = box.y + 3 + depth * box.h;
        double w = 8 + depth * 44 + random() % 14, x = box.x + random() % int(box.w + 40) - 40;
        canvas.ellipse({x, y, w, 1.2 + depth * 3});
        canvas.fill(random() % 3 ? Colour(0xe8f6f4, .16 + .2 * depth) : Colour(0x0c2c3c, .22));
    }
    canvas.restore();
}

void paintQuay(Canvas& canvas, double x, double width, unsigned style) {
    // The horizon lies at the eaves, where the picture of the sky begins.
    sea(canvas, {x, eaves, width, ground - eaves}, style);
    ship(canvas, x + width * .1, width * .8, style);
    for (double at : {.04, .5, .96})
        bollard(canvas, x + width * at);
}

// The same place, width and seed as in paintQuay, so equal arguments give the same ship from mast
// to keel and the two pictures fit together. A change to one call must be made in the other.
void paintShipOverQuay(Canvas& canvas, double x, double width, unsigned style) {
    ship(canvas, x + width * .1, width * .8, style);
}

void paintRampart(Canvas& canvas, double x, double width, unsigned style) {
    const Colour stone(0x8e8076);
    Box wall{x, eaves, width, ground - eaves};
    courses(canvas, wall, stone, style);
    for (double at = x + 26; at < x + width - 20; at += 120) { // buttresses
        Box pier{at, eaves, 34, wall.h};
        courses(canvas, pier, stone.lighter(.12), style + 1);
        canvas.rounded(pier, 0).stroke(Colour(0x20140c, .6), 2);
        canvas.polygon({{at - 8, ground}, {at + 42, ground}, {at + 34, ground - 60}, {at, ground - 60}});
        canvas.fill(Paint(stone.lighter(.15), stone.darker(.3))).stroke(Colour(0x20140c, .6), 2);
    }
    // The slits share the buttresses' step of 120 and so stay between them: a buttress covers 26
    // to 60, the slit 87 to 101, and the next buttress begins at 146.
    for (double at = x + 94; at < x + width - 20; at += 120) {
        canvas.tabbed({at - 7, eaves + 56, 14, 60}, 7).fill(Colour(0x140c08)).stroke(Colour(0x5a5048), 4);
        ember(canvas, at, ground - 92, 15); // a basket with fire
        canvas.polygon({{at - 16, ground - 88}, {at + 16, ground - 88}, {at + 8, ground - 66}, {at - 8, ground - 66}});
        canvas.fill(Colour(0x2a221c)).stroke(ink, 2);
    }
}

void paintBattlements(Canvas& canvas, double x, double width, unsigned style) {
    const Colour stone(0x8e8076);
    constexpr double top = 96, merlon = 30;
    Box crown{x, top, width, eaves - top};
    courses(canvas, crown, stone, style);
    canvas.rounded({x - 4, top + 26, width + 8, 10}, 2).fill(Paint(stone.lighter(.3), stone.darker(.3)));
    canvas.stroke(Colour(0x20140c, .7), 2);
    // A merlon is 30 wide and the step 51, which leaves gaps of 21; one that would pass the right
    // end is left out. The blocks are 34 high but rise only 30 above the wall, so their feet
    // overlap it without a seam.
    for (double at = x + 4; at + merlon < x + width; at += merlon * 1.7) {
        Box block{at, top - 30, merlon, 34};
        courses(canvas, block, stone.lighter(.08), style + 2);
        canvas.rounded(block, 1).stroke(Colour(0x20140c, .8), 2.5);
    }
}

void paintForge(Canvas& canvas, double x, double width, unsigned style) {
    Box wall{x, eaves, width, ground - eaves};
    courses(canvas, wall, Colour(0x7c6c62), style);
    beam(canvas, {x - 4, eaves + 92, width + 8, 16});
    // The opening keeps to the left to leave room for the round sign: with a width of 300 it goes
    // from 27 to 225, and the sign from 228 to 288.
    const double mid = x + width * .42, half = width * .33, top = eaves + 122;
    canvas.tabbed({mid - half - 12, top - 12, 2 * half + 24, ground - top + 12}, half * .5);
    canvas.fill(Paint(Colour(0xa89a86), Colour(0x5a5048))).stroke(ink, 2.5);
    canvas.tabbed({mid - half, top, 2 * half, ground - top}, half * .45)
        .fill(Paint(Colour(0x1c0c08), Colour(0x5a1c08)));
    canvas.save();
    canvas.clip();
    const double hearth = mid + half * .35;
    canvas.tabbed({hearth - 44, top + 44, 88, ground - top - 44}, 40).fill(Paint(Colour(0x4a3a34), Colour(0x2a1c18)));
    canvas.tabbed({hearth - 28, top + 74, 56, ground - top - 100}, 26).fill(Paint(Colour(0xff9a30), Colour(0xffe890)));
    ember(canvas, hearth, ground - 60, 54);
    std::mt19937 random(style);
    // The clip keeps the sparks inside the opening. Their range of heights is a divisor, so the
    // ground has to lie at least 41 below the top of the opening.
    for (int i = 0; i < 26; ++i)
        canvas.glow(hearth - 90 + random() % 150, top + 20 + random() % int(ground - top - 40), 2 + random() % 4,
                    Colour(0xffd070, .9));
    canvas.restore();
    Look anvil("anvil", "anvil.png");
    Emblems::draw(canvas, anvil, {mid - half * .95, ground - 58, 72, 56});
    canvas.ellipse({x + width * .86 - 30, eaves + 124, 60, 60})
        .stroke(ink, 3)
        .fill(Paint(Colour(0xe8c060), Colour(0x7a4c18)));
    Emblems::draw(canvas, anvil, {x + width * .86 - 20, eaves + 136, 40, 36});
    canvas.glow(mid, ground + 6, width * .5, Colour(0xff8030, .4));
}

void paintSmoke(Canvas& canvas, double x, double y) {
    ember(canvas, x, y, 12);
    // Each puff is 10 higher, 5 larger and .035 fainter than the one before: from a radius of 14
    // at .42 to one of 54 at .14. The sine sways them by up to 6 to either side.
    for (int i = 0; i < 9; ++i)
        canvas.glow(x + i * 7 + 6 * std::sin(i * 1.3), y - i * 10, 14 + i * 5, Colour(0x3a302c, .42 - i * .035));
}

} // namespace art
