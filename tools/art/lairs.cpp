/*
 * Paints caves and dens over what the canvas already holds. The two caves set out a wall, the
 * boxes of its mouths and a seeded random generator, and leave rock, stones, light and stalactites
 * to hollow; what is to be seen through the holes, as the sea, has to be painted before that call,
 * bats, pools and crabs after it. The den has no wall and stacks its boulders itself. Later shapes
 * cover earlier ones, so the order of the calls is the order of depth.
 */
#include "lairs.h"

#include "cityParts.h"
#include "places.h"
#include "wilds.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <random>

namespace art {

namespace {

// --- The cave

Pixels upsideDown(const Pixels& picture) {
    Pixels out = picture;
    // Whole rows change places, so left stays left: a mirroring, not a half turn. Of three rows,
    // row 0 takes row 2 and row 2 takes row 0.
    for (int y = 0; y < out.height; ++y)
        std::copy_n(&picture.argb[size_t(picture.height - 1 - y) * picture.width], picture.width, &out.at(0, y));
    return out;
}

// A hole in the rock.
Outline mouth(Box box) {
    // Nothing random is in this edge, since hollow asks for the same mouth twice, to cut the hole
    // and to draw its rim, and the two must agree.
    constexpr int steps = 60;
    Outline line;
    for (int i = 0; i <= steps; ++i) {
        // The power gives a flat arch with steep sides: the middle is at the box's top, a quarter
        // of the way in the edge is down by about .1, at the sides by .92. The roughness adds at
        // most .062, so the sides still end above the bottom corners, while the top may rise a
        // little out of the box.
        const double x = double(i) / steps, arch = std::pow(std::abs(2 * x - 1), 3.2) * .92;
        const double rough = .03 * std::sin(x * 23) + .02 * std::sin(x * 57 + 1) + .012 * std::sin(x * 131);
        line.emplace_back(box.x + box.w * x, box.y + box.h * (arch + rough));
    }
    line.emplace_back(box.right(), box.bottom());
    line.emplace_back(box.x, box.bottom());
    return line;
}

// Of the same rock as the wall.
void stalactite(Canvas& canvas, const Pixels& rock, Box wall, double x, double wide, double length, Colour dark) {
    constexpr int steps = 24;
    // The root starts 4 above the picture, which keeps the line along its flat end out of sight.
    const Box box{x - wide, -4, 2 * wide, length + 4};
    Outline line{{box.x, box.y}};
    for (int i = 0; i <= steps; ++i) {
        const double part = double(i) / steps, rough = 2 * std::sin((x + i) * .9);
        // At the middle this is the full length, halfway out to a side about .31 of it, so the
        // sides curve in towards the tip.
        line.emplace_back(box.x + box.w * part, length * std::pow(1 - std::abs(2 * part - 1), 1.7) + rough);
    }
    line.emplace_back(box.right(), box.y);
    // Drawn before the clip, so that the rock then covers the inner half of the line and leaves
    // the outer half as a contour. The path must outlive the stroke, as the clip is made from it.
    canvas.polygon(line).stroke(Colour(0x08060e, .7), 2.5);
    canvas.save();
    canvas.clip();
    // Stretched over the wall and not over the box, so that the grain goes on from the rock
    // behind.
    canvas.stretch(rock, wall);
    canvas.across(box, {{0, dark.faded(.55)}, {.4, Colour(0x6a78a8, .2)}, {.55, dark.faded(.6)}, {1, dark.faded(.92)}});
    canvas.restore();
}

// Rock with holes in it, through which the landscape is seen, stalactites, and the light that falls in over the floor.
void hollow(Canvas& canvas, Box wall, const std::vector<Box>& mouths, Colour night, Colour light,
            std::mt19937& random) {
    const Box all = canvas.all();
    const Pixels slabs = load(painting::coast);
    // The shares of the height, 66 and 34, both round down, so the cut stays within the painting:
    // a height of 99 gives 65 and 33.
    const Pixels rock =
        upsideDown(cut(slabs, 0, slabs.height * 66 / 100, slabs.width * 78 / 100, slabs.height * 34 / 100));

    cairo_t* cairo = canvas.cairo();
    canvas.save();
    cairo_new_path(cairo);
    cairo_rectangle(cairo, wall.x, wall.y, wall.w, wall.h);
    for (const Box& box : mouths) {
        cairo_new_sub_path(cairo);
        for (auto [x, y] : mouth(box))
            cairo_line_to(cairo, x, y);
        cairo_close_path(cairo);
    }
    // A spot inside the wall and one mouth is enclosed twice, which is even, and stays open.
    // Mouths therefore have to lie within the wall and apart from one another: where two overlap
    // the count is three and rock comes back.
    cairo_set_fill_rule(cairo, CAIRO_FILL_RULE_EVEN_ODD);
    cairo_clip(cairo);
    canvas.stretch(rock, wall);
    canvas.rounded(wall, 0).fill(Paint(night.faded(.88), night.faded(.5)));
    // Ends the clip as well, or the floor and the stones would be cut off at the wall.
    canvas.restore();
    for (const Box& box : mouths)
        canvas.polygon(mouth(box)).stroke(light.faded(.12), 9).stroke(light.faded(.25), 3).stroke(night, 1.5);
    canvas.rounded({0, wall.h, all.w, all.h - wall.h}, 0).fill(Paint(night.faded(.62), night.faded(.2)));

    const Pixels stones = load(painting::alps);
    for (double x = -10; x < all.w + 40;) { // along the foot of the wall
        const double wide = 30 + random() % 44;
        boulder(canvas, stones, {random() % boulders, x, wall.h + 4 + random() % 9, wide, random() % 2 == 0},
                night.faded(.6));
        // Less than the stone's own width, 36 for one of 50, so that the stones crowd together.
        x += wide * .72;
    }
    for (const Box& box : mouths) {
        canvas.glow(box.midX(), all.h * .25, box.w * .5, light.faded(.3));
        // Half of .63 is .315, so this patch of light has its centre at .62 of the height, right
        // below the mouth.
        canvas.glow({box.midX() - box.w * .7, all.h * .62 - box.w * .315, box.w * 1.4, box.w * .63}, light.faded(.45));
    }
    for (double x = 0; x < all.w; x += 24 + random() % 50) {
        // Squaring the part makes long ones rare: .5 gives a length of 47, not the 72 halfway
        // between the ends of the range.
        const double part = random() % 1000 / 1000.;
        stalactite(canvas, rock, wall, x, 10 + 16 * part, 22 + 100 * part * part, night);
    }
}

// The size is half the span, as the wing tip lies at 1. The left half is the right one walked
// backwards with x negated, so the outline closes without crossing itself.
void bat(Canvas& canvas, double x, double y, double size, double turn) {
    static const Outline half{{0, -.12},  {.1, -.3},  {.16, -.1}, {.45, -.38}, {1, -.2}, {.78, 0},
                              {.62, .12}, {.44, .04}, {.28, .2},  {.1, .14},   {0, .34}};
    canvas.save();
    cairo_translate(canvas.cairo(), x, y);
    cairo_rotate(canvas.cairo(), turn);
    cairo_scale(canvas.cairo(), size, size);
    Outline whole = half;
    for (auto point = half.rbegin(); point != half.rend(); ++point)
        whole.emplace_back(-point->first, point->second);
    canvas.polygon(whole).fill(Colour(0x0c0814));
    canvas.restore();
}

// Its claws are up.
void crab(Canvas& canvas, double x, double foot, double width) {
    // Drawn in units of a hundredth of the width, with the ground at 0 and up being negative.
    const Colour ink(0x200a0a), red(0xc04428);
    cairo_t* cairo = canvas.cairo();
    auto limb = [&](const Outline& joints, double thickness) {
        cairo_new_path(cairo);
        for (auto [px, py] : joints)
            cairo_line_to(cairo, px, py);
        canvas.stroke(ink, thickness + 4).stroke(red, thickness);
    };
    canvas.save();
    cairo_translate(cairo, x, foot);
    cairo_scale(cairo, width / 100, width / 100);
    canvas.ellipse({-44, -7, 88, 12}).fill(Colour(0, .4));
    for (int side = 0; side < 2; ++side) {
        // Flips the sides over on both passes, so the second undoes the first and the body below
        // is drawn unmirrored. An odd number of passes would move its shine and spots to the other
        // side.
        cairo_scale(cairo, -1, 1);
        for (double leg : {0., 1., 2.})
            limb({{24, -22 + leg * 4}, {56 - leg * 7, -34 + leg * 9}, {62 - leg * 13, leg * 2}}, 4);
        limb({{28, -34}, {50, -46}, {46, -56}}, 7);
        canvas.polygon(
            {{42, -52}, {57, -58}, {59, -74}, {48, -88}, {48, -72}, {41, -70}, {31, -82}, {27, -68}, {32, -56}});
        // Works on the claw's path from the statement before, so nothing that starts a path may
        // come between. The fill covers the inner half of the line.
        canvas.stroke(ink, 5).fill(Paint(red.lighter(.35), red));
        limb({{8, -36}, {9, -48}}, 1);
        canvas.ellipse({4.5, -54, 9, 9}).fill(ink);
        canvas.ellipse({6.5, -53, 4, 4}).fill(Colour(0xffffff));
    }
    canvas.polygon({{-40, -30}, {-27, -43}, {0, -47}, {27, -43}, {40, -30}, {28, -11}, {0, -5}, {-28, -11}});
    canvas.stroke(ink, 6).fill({{0, red.lighter(.45)}, {.4, red}, {1, red.darker(.6)}});
    canvas.ellipse({-24, -41, 30, 7}).fill(Colour(0xffffff, .3));
    for (double spot : {-20., -7., 9., 22.})
        canvas.ellipse({spot - 2, -28 + std::abs(spot) * .2, 5, 4}).fill(red.darker(.45));
    canvas.restore();
}

void shell(Canvas& canvas, double x, double y, double size, Colour colour) {
    Outline fan{{0, .4}};
    for (int i = 0; i <= 12; ++i) {
        // Thirteen points over 2.6 radians; the odd ones reach less far and make the notches.
        const double angle = (i / 12. - .5) * 2.6, reach = i % 2 ? .9 : 1;
        fan.emplace_back(reach * std::sin(angle), .3 - reach * std::cos(angle));
    }
    canvas.save();
    cairo_translate(canvas.cairo(), x, y);
    cairo_scale(canvas.cairo(), size, size * .75);
    canvas.polygon(fan).stroke(Colour(0x1c1410, .7), .3).fill(Paint(colour.lighter(.4), colour.darker(.2)));
    // The hinge is point 0, so even places in the fan hold the odd steps from above: the ribs run
    // to the notches.
    for (size_t i = 2; i < fan.size(); i += 2)
        canvas.polygon({fan[0], fan[i]}).stroke(colour.darker(.5), .1);
    canvas.restore();
}

} // namespace

void paintCave(Canvas& canvas, double horizon) {
    const Box all = canvas.all();
    const Box wall{0, 0, all.w, all.h * (horizon + .05)};
    // Heights are taken from the wall's foot, so a mouth ends .01 of the canvas above it: with a
    // horizon of .5 the wall ends at .55 and both mouths at .54. The horizon has to be above .18,
    // or the left mouth has no height.
    const std::vector<Box> mouths = {{all.w * .185, all.h * .22, all.w * .21, wall.h - all.h * .23},
                                     {all.w * .62, all.h * .09, all.w * .26, wall.h - all.h * .1}};
    std::mt19937 random(7);
    hollow(canvas, wall, mouths, Colour(0x141024), Colour(0x9cc4f0), random);
    for (const Box& box : mouths)
        for (double x = box.x + 24; x < box.right() - 16; x += 26 + random() % 8) {
            const double y = box.y + box.h * (.25 + random() % 350 / 1000.);
            // The 50. has to be a double: the random number is unsigned and would wrap below zero.
            // The turn stays within about 24 degrees either way.
            bat(canvas, x, y, 7 + random() % 9, (random() % 100 - 50.) / 120);
        }
}

void paintSeaCave(Canvas& canvas, double horizon) {
    const Box all = canvas.all();
    const Box wall{0, 0, all.w, all.h * (horizon + .05)};
    const std::vector<Box> mouths = {{all.w * .09, all.h * .1, all.w * .25, wall.h - all.h * .11},
                                     {all.w * .5, all.h * .2, all.w * .16, wall.h - all.h * .21},
                                     {all.w * .78, all.h * .12, all.w * .19, wall.h - all.h * .13}};
    const Colour night(0x0c2430), day(0xa8ecf0);
    std::mt19937 random(11);
    // Has to come before hollow, whose rock then hides the sea except in the mouths.
    sea(canvas, {0, all.h * .27, all.w, wall.h - all.h * .27}, 3);
    hollow(canvas, wall, mouths, night, day, random);
    canvas.rounded({0, 0, all.w, all.h * .35}, 0).fill(Paint(night.faded(.75), night.faded(0)));
    for (const Box& box : mouths) // at high tide the sea comes in
        pool(canvas, {box.x + box.w * .06, wall.h - 3, box.w * .88, 20}, Colour(0x7cc4d0), random);
    for (double x : {70., 392., 610., 884.}) { // along the lower edge, out of the way
        pool(canvas, {x, all.h - 30, 140, 40}, Colour(0x5c9cac), random);
        shell(canvas, x - 12, all.h - 12, 7, Colour(0xe8b0a0));
        shell(canvas, x + 90, all.h - 38, 5, Colour(0xe8d8b0));
    }
    using Seat = std::array<double, 3>; // on the rocks, and where the water ends
    // Middle, foot and width in pixels, not shares of the canvas, so they don't move with its
    // size.
    for (auto [x, foot, width] : {Seat{107, 136, 34}, Seat{214, 158, 40}, Seat{300, 182, 26}, Seat{520, 140, 36},
                                  Seat{668, 184, 30}, Seat{838, 150, 34}, Seat{956, 182, 30}})
        crab(canvas, x, foot, width);
}

// --- The den

void paintDen(Canvas& canvas, double horizon) {
    const Pixels stones = load(painting::alps);
    const Box all = canvas.all();
    const double foot = all.h * (horizon + .07);
    const Pixels bones = trimmed(load("items/bones.png"));
    for (double middle : {112., 372., 790.}) {
        // This group is the mirror image of the others: offsets change sign and each stone's own
        // mirroring is inverted, so -70 puts the first stone at 442 instead of 302.
        const bool turned = middle == 372;
        const double side = turned ? -1 : 1;
        auto stone = [&](size_t which, double x, double up, double width, bool mirrored) {
            boulder(canvas, stones, {which, middle + side * x, foot - up, width, mirrored != turned});
        };
        stone(0, -70, 56, 150, true);
        stone(0, 96, 50, 170, false);
        // Between the stones behind and those in front, which cover its rim and leave an irregular
        // hole.
        canvas.ellipse({middle - 62, foot - 96, 124, 108}).fill({{0, Colour(0x030405)}, {1, Colour(0x100c0a)}});
        stone(0, -92, 0, 136, true);
        stone(0, 98, -4, 150, false);
        stone(1, 4, 64, 176, false);
        stone(3, -38, -8, 46, true);
        stone(2, 118, -12, 92, false);
        for (double eye : {-6., 6.}) {
            canvas.glow(middle + 8 + eye, foot - 26, 8, Colour(0xffc040, .5));
            // The corner is half the eye's size from the glow's centre: 6 + 2 is 8 across, 27.5 -
            // 1.5 is 26 up.
            canvas.ellipse({middle + 6 + eye, foot - 27.5, 4, 3}).fill(Colour(0xffd860));
        }
        canvas.stretch(bones, {middle - 10, foot + 10, double(bones.width), double(bones.height)}, turned);
    }
}

} // namespace art
