/*
 * Draws a pair of folded wings, feather by feather, in the colours and size of a stage. One wing
 * is worked out as the right one and mirrored for the left. Its three rows go from long to short,
 * so that the shorter feathers cover the roots of the longer ones. The beat spreads the feathers
 * and, at higher stages, brightens a glow behind them; nothing is kept between calls, so the
 * caller moves the wings by passing another beat.
 */
#include "wings.h"

#include <algorithm>
#include <cmath>

namespace art {

namespace {

struct Plumage {
    uint32_t root, tip;
};
// One entry for each stage, from 1 up; the number of entries also sets the last stage and where
// the glow begins.
constexpr Plumage plumages[] = {{0xf4fbff, 0x9fd4ee}, {0xf0ffe8, 0x86cf8e}, {0xdcecff, 0x4f86d8},
                                {0xfffbd0, 0xe6b91e}, {0xffffff, 0xb9c9ea}, {0xffe0a0, 0xd8401c},
                                {0xf4eaff, 0x8d6ad8}, {0xfff4b8, 0xf08a14}, {0xffffff, 0xf2c63c}};

// One feather from its root, so long and at such an angle; 0 points to the right, up is positive.
void feather(Canvas& canvas, double x, double y, double length, double width, double angle, Colour root, Colour tip) {
    cairo_t* cairo = canvas.cairo();
    canvas.save();
    cairo_translate(cairo, x, y);
    // Cairo turns clockwise for positive angles, as y grows downwards; the minus makes up
    // positive.
    cairo_rotate(cairo, -angle);
    auto outline = [&] {
        cairo_new_path(cairo);
        cairo_move_to(cairo, 0, -width * .25);
        cairo_curve_to(cairo, length * .4, -width * .7, length * .85, -width * .5, length, width * .15);
        cairo_curve_to(cairo, length * .8, width * .6, length * .35, width * .6, 0, width * .25);
        cairo_close_path(cairo);
    };
    outline();
    canvas.stroke(Colour(0x1c1420, .55), 1.6);
    cairo_pattern_t* ramp = cairo_pattern_create_linear(0, 0, length, 0);
    cairo_pattern_add_color_stop_rgba(ramp, 0, root.r, root.g, root.b, 1);
    cairo_pattern_add_color_stop_rgba(ramp, 1, tip.r, tip.g, tip.b, .95);
    outline();
    cairo_set_source(cairo, ramp);
    cairo_fill(cairo);
    cairo_pattern_destroy(ramp);
    cairo_new_path(cairo);
    cairo_move_to(cairo, length * .05, 0);
    cairo_line_to(cairo, length * .9, width * .1);
    canvas.stroke(Colour(0xffffff, .5), 1);
    canvas.restore();
}

} // namespace

void drawWings(Canvas& canvas, int stage, double beat) {
    constexpr int count = std::size(plumages);
    // Stages outside the table take its nearest end: 0 gives the first plumage, 12 the ninth.
    const Plumage& plumage = plumages[std::clamp(stage, 1, count) - 1];
    Colour root(plumage.root), tip(plumage.tip);
    Box all = canvas.all();
    double reach = all.h * (.44 + .012 * std::min(stage, count)), y = all.h * .5;
    // With nine plumages, half is 4, so the glow starts at stage 5. It is drawn first, to lie
    // behind the feathers.
    if (stage > count / 2)
        canvas.glow(all.midX(), all.h * .5, all.w * .3, tip.lighter(.4).faded(.28 + .06 * beat));
    for (double side : {-1., 1.}) {
        canvas.save();
        cairo_translate(canvas.cairo(), all.midX(), 0);
        cairo_scale(canvas.cairo(), side, 1);
        struct Row {
            int feathers;
            double length, width;
        };
        // Folded: the feathers hang from an arm that rises from the shoulder. The long ones lie below.
        for (const Row& row : {Row{8, 1., .15}, Row{7, .68, .14}, Row{6, .4, .13}})
            for (int i = 0; i < row.feathers; ++i) {
                // The innermost feather has part 0 and hangs almost straight down at -1.5; the
                // outermost has part 1 and opens to -1.14, or -1.09 at beat 1. A row needs two
                // feathers at least, or this divides by zero.
                double part = double(i) / (row.feathers - 1), angle = -1.5 + (.36 + .05 * beat) * part;
                double length = reach * row.length * (.66 + .34 * part);
                // The sine lifts the arm steeply near the shoulder and flattens it outwards: half
                // way along, it has 71% of its rise of .3 of the height.
                feather(canvas, 6 + all.w * .11 * part, y - all.h * .3 * std::sin(M_PI / 2 * part), length,
                        reach * row.width, angle, root, tip.mixed(root, 1 - row.length));
            }
        canvas.restore();
    }
}

} // namespace art
