/*
 * Paints a fantasy map in layers, each covering what came before: wooden backing, parchment, sea,
 * land, rivers, mountains and trees, compass, border and an optional name. Everything after the
 * backing uses a fixed 1024 by 768 space that is scaled to the canvas. Outlines and scattering
 * come from generators with fixed seeds, so a shape can be traced again to stroke, fill or clip
 * along the same edge.
 */
#include "worldMap.h"

#include "lettering.h"
#include "materials.h"

#include <algorithm>
#include <cmath>
#include <random>

namespace art {

namespace {

const Colour ink(0x4a2c14);

using Line = std::vector<std::pair<double, double>>;

// A line through the points, as unsteady as a hand.
void trace(Canvas& canvas, const Line& points, bool closed, unsigned seed) {
    // Seeded afresh on each call, so the same points and seed give the same wobble again.
    std::mt19937 random(seed);
    cairo_t* cairo = canvas.cairo();
    cairo_new_path(cairo);
    size_t count = points.size(), parts = closed ? count : count - 1;
    for (size_t i = 0; i < parts; ++i) {
        auto [x0, y0] = points[i];
        auto [x1, y1] = points[(i + 1) % count];
        // About one step per 11 units: from 150,90 to 330,60 is 182 units, giving 16 steps. At
        // least two, so even a short stretch gets a shaken middle.
        int steps = std::max(2, int(std::hypot(x1 - x0, y1 - y0) / 11));
        for (int s = 0; s < steps; ++s) {
            // The first step has no wobble, so the line passes exactly through the given points;
            // the others move by up to 4.5 units each way.
            double part = double(s) / steps, wobble = s ? 9. : 0;
            auto off = [&] { return (random() % 100 / 100. - .5) * wobble; };
            cairo_line_to(cairo, x0 + (x1 - x0) * part + off(), y0 + (y1 - y0) * part + off());
        }
    }
    // The loop stops short of the last segment's end, so the path is closed or the final point
    // added here.
    if (closed)
        cairo_close_path(cairo);
    else
        cairo_line_to(cairo, points.back().first, points.back().second);
}

// x, y is the middle of the foot; the peak stands 1.25 sizes above it.
void mountain(Canvas& canvas, double x, double y, double size) {
    canvas.polygon({{x - size, y},
                    {x - size * .35, y - size * .8},
                    {x, y - size * 1.25},
                    {x + size * .4, y - size * .7},
                    {x + size, y}});
    canvas.fill(Paint(Colour(0xf0e0bc), Colour(0xb08a58))).stroke(ink, 2.2);
    canvas.polygon({{x, y - size * 1.25},
                    {x + size * .4, y - size * .7},
                    {x + size, y},
                    {x + size * .2, y},
                    {x + size * .15, y - size * .5}});
    canvas.fill(Colour(0x6a4424, .45));
    canvas.polygon({{x - size * .2, y - size},
                    {x, y - size * 1.25},
                    {x + size * .22, y - size * .96},
                    {x + size * .02, y - size * .86}});
    canvas.fill(Colour(0xfffaf0, .9));
}

void pine(Canvas& canvas, double x, double y, double size) {
    // The trunk goes first, so the crown hides its top.
    canvas.rounded({x - 1.5, y - size * .4, 3, size * .5}, 0).fill(ink);
    canvas.polygon({{x - size * .45, y - size * .25}, {x, y - size * 1.3}, {x + size * .45, y - size * .25}});
    canvas.fill(Paint(Colour(0x7c9a52), Colour(0x42602e))).stroke(ink, 1.6);
}

void compass(Canvas& canvas, double x, double y, double size) {
    canvas.ellipse({x - size * .62, y - size * .62, size * 1.24, size * 1.24}).stroke(ink, 2.5);
    canvas.ellipse({x - size * .54, y - size * .54, size * 1.08, size * 1.08}).stroke(ink, 1);
    for (int i = 0; i < 8; ++i) {
        // Even spikes reach past the rings, odd ones end between them. Angle 0 points up and grows
        // clockwise, so i = 2 points right.
        double angle = M_PI * i / 4, reach = i % 2 ? size * .55 : size, broad = size * .13;
        auto at = [&](double r, double a) { return std::pair{x + r * std::sin(a), y - r * std::cos(a)}; };
        canvas.polygon({at(reach, angle), at(broad, angle + M_PI / 4), {x, y}}).fill(Colour(0x9a3a20)).stroke(ink, 1);
        canvas.polygon({at(reach, angle), at(broad, angle - M_PI / 4), {x, y}}).fill(Colour(0xf4e2b8)).stroke(ink, 1);
    }
}

} // namespace

void paintWorldMap(Canvas& canvas, bool withName) {
    Box all = canvas.all();
    double sx = all.w / 1024, sy = all.h / 768;
    // Drawn before scaling, because this box is already in the canvas's own units.
    wood(canvas, {Shape::Rounded, 1}, all, Colour(0x6a4428));
    cairo_scale(canvas.cairo(), sx, sy);
    Box sheet{26, 24, 972, 720};
    shadow(canvas, {Shape::Rounded, 8}, sheet, 18);
    parchment(canvas, {Shape::Rounded, 6}, sheet);
    canvas.save();
    canvas.rounded(sheet, 6).clip();

    // The sea, and waves along the coast.
    canvas.rounded(sheet, 6).fill(Paint(Colour(0x86a8a8, .75), Colour(0x5f8c96, .8)));
    Line coast{{150, 90},  {330, 60},  {520, 84},  {700, 52},  {880, 96},  {950, 220},
               {916, 350}, {958, 480}, {900, 620}, {760, 690}, {600, 664}, {480, 706},
               {330, 676}, {210, 690}, {110, 600}, {140, 470}, {76, 360},  {120, 220}};
    // Widest first, from 63 down to 19 units, so the faint bands build up towards the shore. The
    // land then covers their inner halves.
    for (int i = 5; i > 0; --i) {
        trace(canvas, coast, true, 3);
        canvas.stroke(Colour(0xe4eedc, .13), 8 + i * 11);
    }
    trace(canvas, coast, true, 3);
    canvas.fill(Paint(Colour(0xf2e0b4), Colour(0xd8bc84)));
    canvas.stroke(ink, 4);
    canvas.save();
    trace(canvas, coast, true, 3);
    canvas.clip();
    // This generator also places the mountains and trees below, so drawing more or fewer numbers
    // here moves them all.
    std::mt19937 random(21);
    for (int i = 0; i < 90; ++i)
        canvas.glow(random() % 1024, random() % 768, 40 + random() % 70,
                    Colour(random() % 2 ? 0x9ab060 : 0x9a6a30, .16));
    for (const Line& river : {Line{{470, 190}, {440, 290}, {500, 380}, {450, 480}, {500, 590}, {480, 720}},
                              Line{{700, 250}, {620, 330}, {500, 380}}, Line{{260, 330}, {180, 380}, {60, 372}}}) {
        // The second river ends on a point of the first, and they meet because given points never
        // wobble. Ends beyond the coast are cut by the clip.
        trace(canvas, river, false, 8);
        canvas.stroke(ink, 10);
        trace(canvas, river, false, 8);
        canvas.stroke(Colour(0x7aa0a4), 6.5);
    }
    canvas.restore();

    struct Range {
        double x, y, w, h;
        int count;
        bool trees;
    };
    for (Range range : {Range{360, 130, 320, 90, 17, false},
                        {740, 160, 130, 110, 10, false},
                        {150, 190, 130, 110, 9, false},
                        {600, 520, 240, 80, 13, false},
                        {220, 420, 170, 110, 34, true},
                        {560, 300, 180, 90, 30, true},
                        {180, 590, 200, 60, 26, true},
                        {780, 380, 120, 90, 22, true}}) {
        std::vector<std::pair<double, double>> places;
        for (int i = 0; i < range.count; ++i)
            places.push_back({range.y + random() % int(range.h), range.x + random() % int(range.w)});
        // Pairs hold y first, so sorting runs from top to bottom, within one range only.
        std::sort(places.begin(), places.end()); // the nearer ones cover those behind
        for (auto [y, x] : places)
            range.trees ? pine(canvas, x, y, 17 + random() % 7) : mountain(canvas, x, y, 24 + random() % 14);
    }
    compass(canvas, 118, 660, 58); // the way back stands in the other corner
    canvas.restore();
    // Drawn after the sheet's clip is lifted, but still in the scaled space.
    for (double by : {10., 16.})
        canvas.rounded(sheet.inset(by), 3).stroke(ink.faded(.8), by == 10 ? 3. : 1.2);
    if (!withName)
        return;
    Lettering name;
    name.paint = Paint(Colour(0x6a2c12), Colour(0x3c1608));
    name.outline = Colour(0xf6e6bd);
    write(canvas, "Morvessa", {400, 30, 224, 62}, name);
}

} // namespace art
