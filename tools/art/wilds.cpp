/*
 * Paints swamps and waterfalls over a landscape that is already on the canvas. Two painters lay
 * out the scene from back to front with small helpers for reeds, ferns, falling water, pools and
 * stones; the stones are cut out of a painting along fixed outlines. A generator with a fixed seed
 * is handed through the helpers, so a scene comes out alike each time, but one draw more or less
 * changes what is painted after it. Heights grow downwards, and a foot is the y on which a thing
 * stands.
 */
#include "wilds.h"

#include "places.h"

#include <algorithm>
#include <cmath>

namespace art {

namespace {

// The boulders and the crag in painting::alps: x and y of each corner, in its pixels.
const std::vector<double> outlines[] = {
    {147, 512, 156, 494, 199, 485, 250, 495, 272, 519, 305, 539, 336, 571, 338, 583,
     333, 612, 318, 627, 287, 635, 235, 613, 200, 605, 173, 587, 153, 572, 145, 545},
    {108, 661, 129, 642, 162, 640, 224, 641, 265, 662, 280, 684,
     272, 712, 235, 719, 206, 714, 154, 710, 140, 694, 113, 680},
    {17,  735, 48,  714, 101, 694, 143, 705, 158, 718, 206, 721,
     217, 734, 210, 747, 180, 753, 151, 767, 74,  773, 28,  758},
    {338, 615, 349, 576, 371, 576, 404, 591, 430, 605, 441, 620, 438, 635, 415, 642, 350, 637},
    {723, 584, 770, 578, 803, 588, 840, 601, 860, 610, 883, 623, 910, 630, 943, 642, 955, 657, 955, 693, 943, 709,
     917, 716, 883, 727, 843, 724, 797, 714, 770, 721, 740, 722, 713, 713, 684, 712, 679, 697, 698, 673, 703, 643}};

// Goes in 1000 steps and never quite reaches its end: from 0 to 1 the highest is .999. Each call
// takes one number from the generator.
double within(std::mt19937& random, double from, double to) {
    return from + (to - from) * double(random() % 1000) / 1000;
}

// From its root to a tip aside of it.
void blade(Canvas& canvas, double x, double foot, double aside, double length, Colour green) {
    constexpr double half = 1.5;
    // The first curve leaves the root straight up and bends over only above the knee, at 70% of
    // the length; the second comes back a little lower, which gives the blade its thickness. A
    // negative aside leans it to the left.
    const double tip = foot - length, knee = foot - length * .7;
    cairo_t* cairo = canvas.cairo();
    cairo_new_path(cairo);
    cairo_move_to(cairo, x - half, foot);
    cairo_curve_to(cairo, x - half, knee, x + aside * .4 - half, tip, x + aside, tip);
    cairo_curve_to(cairo, x + aside * .4 + half, tip + 2 * half, x + half, knee, x + half, foot);
    canvas.stroke(Colour(0x08140c, .55), 1).fill(Paint(green, green.darker(.8)));
}

void reeds(Canvas& canvas, double x, double foot, double height, std::mt19937& random) {
    canvas.ellipse({x - height * .3, foot - 3, height * .6, 7}).fill(Colour(0x040c08, .5));
    for (int i = 0; i < 16; ++i) {
        // Plants at the rim of the tuft are up to 30% shorter, which rounds its top. With height
        // 40 and side .5, the root stands 4.4 pixels right of the middle and a blade's tip 9 more.
        const double side = within(random, -1, 1), length = height * within(random, .4, 1) * (1 - .3 * std::abs(side));
        const double root = x + side * height * .22;
        // True for i = 3 and 10, so a tuft has two spikes among 14 blades.
        if (i % 7 == 3) { // a spike
            const double top = foot - length;
            canvas.polygon({{root, foot}, {root + side * 7, top}}).stroke(Colour(0x3c4c28), 1.2);
            canvas.rounded({root + side * 7 - 1.7, top, 3.4, 11}, 1.7).stroke(Colour(0x140c08, .7), 1);
            canvas.fill(Paint(Colour(0x8a5a34), Colour(0x442818)));
        } else
            blade(canvas, root, foot + within(random, -1, 2), side * height * .45, length,
                  Colour(0x2c6a3c).mixed(Colour(0x98a458), within(random, 0, .8)));
    }
}

void fern(Canvas& canvas, double x, double foot, double height, std::mt19937& random) {
    constexpr int fronds = 9, leaves = 12;
    for (int i = 0; i < fronds; ++i) {
        // As 4 and 9 share no factor, i * 4 % 9 takes each place once, in the order 0, 4, 8, 3, 7
        // and so on: fronds drawn one after the other do not lie side by side. The side runs from
        // -.84 to .84, with 0 for the upright one.
        const double side = (i * 4 % fronds + .5) / fronds * 1.9 - .95, length = height * within(random, .8, 1.1);
        const Colour green = Colour(0x4c9038).mixed(Colour(0x1c5030), within(random, 0, .8));
        double px = x, py = foot, angle = side * .7;
        // An angle of 0 points up. The outermost frond starts at .59 and ends near 2.06, beyond a
        // right angle, so its tip hangs down.
        for (int leaf = 0; leaf < leaves; ++leaf, angle += side * 1.9 / leaves) {
            const double nx = px + length / leaves * std::sin(angle), ny = py - length / leaves * std::cos(angle);
            canvas.polygon({{px, py}, {nx, ny}}).stroke(green.darker(.5), 1.2);
            // The leaflets start at 45% of their full width, are widest at leaf 5 and shrink to
            // about a fifth at the tip.
            const double wide = length * .24 * std::sin(M_PI * (.15 + .85 * leaf / leaves));
            for (double turn : {-1.2, 1.2}) {
                canvas.polygon({{nx, ny}, {nx + wide * std::sin(angle + turn), ny - wide * std::cos(angle + turn)}});
                // On a leaning frond the leaflets of the lower side are the darker ones; the
                // upright one is light on both sides.
                canvas.stroke(turn * side > 0 ? green.darker(.25) : green.lighter(.25), 1.7);
            }
            px = nx, py = ny;
        }
    }
}

// White water; it spreads on its way down.
void fall(Canvas& canvas, Box box, std::mt19937& random) {
    constexpr int steps = 30;
    // Turns a place in the water, across from -1 to 1 and down from 0 to 1, into a point on the
    // canvas. The width grows from 72% at the top to all of it at the foot, and the lip rises 5
    // pixels in the middle but is gone soon below. Edge and threads both use it, so the threads
    // follow the shape. Down must not be negative, because of the root.
    auto at = [&](double across, double down) {
        const double spread = .72 + .28 * std::sqrt(down), rough = .025 * std::sin(down * 17 + across * 40);
        const double lip = 5 * (1 - across * across) * std::pow(1 - down, 8);
        return std::pair(box.midX() + box.w / 2 * (across * spread + rough), box.y + box.h * down - lip);
    };
    Outline edge;
    for (int i = 0; i <= steps; ++i)
        edge.push_back(at(-1, double(i) / steps));
    for (int i = steps; i >= 0; --i)
        edge.push_back(at(1, double(i) / steps));
    // Closes the outline along the curved lip, from right to left; a straight line would cut it
    // off.
    for (int i = steps; i >= 0; --i)
        edge.push_back(at(2. * i / steps - 1, 0));
    canvas.polygon(edge).stroke(Colour(0x0c1820, .35), 3);
    canvas.fill({{0, Colour(0x88bccc)}, {.1, Colour(0xf0fafc)}, {.4, Colour(0x8cbccc)}, {1, Colour(0xe8f6fa)}});
    canvas.save();
    canvas.clip();
    // Three threads for each pixel of width. One may run on to 1.4 of the height; the clip ends it
    // at the foot.
    for (int i = 0; i < box.w * 3; ++i) { // its threads
        const double across = within(random, -1, 1), from = within(random, 0, .9), to = from + within(random, .1, .5);
        cairo_new_path(canvas.cairo());
        for (double down = from; down < to; down += .05) {
            auto [x, y] = at(across, down);
            // On an empty path the first line_to only sets the start.
            cairo_line_to(canvas.cairo(), x, y);
        }
        canvas.stroke(random() % 3 ? Colour(0xffffff, .5) : Colour(0x3c7088, .4), within(random, .7, 2.4));
    }
    canvas.restore();
}

} // namespace

// Cuts one stone out of the painting and stands it with its lowest corner on stone.foot, scaled to
// stone.width. The number in which must not exceed crag, the last outline, and each outline must
// hold whole pairs.
void boulder(Canvas& canvas, const Pixels& painting, const Stone& stone, Colour shade) {
    Outline line;
    for (auto corner = outlines[stone.which].begin(); corner != outlines[stone.which].end(); corner += 2)
        line.emplace_back(corner[0], corner[1]);
    auto [left, right] = std::ranges::minmax_element(line);
    auto lower = [](auto& a, auto& b) { return a.second < b.second; };
    const double top = std::ranges::min_element(line, lower)->second;
    const double w = right->first - left->first, h = std::ranges::max_element(line, lower)->second - top;
    const double scale = stone.width / w;
    canvas.save();
    // The last of these steps acts first: the middle of the outline's top goes to the origin, is
    // scaled or mirrored there, and then moves to its place. The crag is 276 by 149, so a width of
    // 552 doubles it and puts its top 298 above the foot.
    cairo_translate(canvas.cairo(), stone.x, stone.foot - h * scale);
    cairo_scale(canvas.cairo(), stone.mirrored ? -scale : scale, scale);
    cairo_translate(canvas.cairo(), -left->first - w / 2, -top);
    // Stroked before the clip, so that the outer half of the line stays as a dark rim; the
    // painting covers the inner half.
    canvas.polygon(line).stroke(Colour(0x0c1014, .7), 5);
    canvas.clip();
    const Box all{left->first, top, w, h};
    canvas.stretch(cut(painting, int(all.x), int(all.y), int(w), int(h)), all);
    canvas.rounded(all, 0).fill({{0, Colour(0, 0)}, {.5, Colour(0, 0)}, {1, Colour(0, .6)}});
    canvas.fill(shade);
    canvas.restore();
}

void pool(Canvas& canvas, Box box, Colour light, std::mt19937& random) {
    constexpr int steps = 60;
    Outline edge;
    for (int i = 0; i < steps; ++i) {
        const double angle = 2 * M_PI * i / steps;
        // Whole waves, 3 and 8 to the round, let the outline close without a step. Place and width
        // of the box shift them, so pools differ without a draw. The reach stays between .38 and
        // .56, a little beyond the box at most.
        const double reach = .47 + .06 * std::sin(3 * angle + box.x) + .03 * std::sin(8 * angle + box.w);
        edge.emplace_back(box.midX() + box.w * reach * std::cos(angle), box.midY() + box.h * reach * std::sin(angle));
    }
    canvas.polygon(edge).stroke(Colour(0x080c0c, .22), 7).stroke(Colour(0x080c0c, .5), 2);
    canvas.fill({{0, light}, {.5, light.darker(.35)}, {1, light.darker(.7)}});
    canvas.save();
    canvas.clip();
    for (int i = 0; i < box.w / 7; ++i) {
        const double depth = within(random, 0, 1), w = within(random, .05, .3) * box.w;
        // Ripples further down are nearer and so thicker, from 1 to 2 pixels.
        canvas.ellipse({within(random, box.x - w / 2, box.right()), box.y + depth * box.h, w, 1 + depth});
        canvas.fill(light.lighter(.6).faded(.3));
    }
    canvas.restore();
}

// The horizon is a share of the canvas height; the shore lies .03 below it.
void paintSwamp(Canvas& canvas, double horizon) {
    const Box all = canvas.all();
    const double shore = all.h * (horizon + .03);
    const Pixels lilies = trimmed(load("terrain/embellishments/water-lilies-flower.png"));
    std::mt19937 random(5);
    for (double x = 0; x < all.w; x += 110)
        canvas.glow({x - 170, shore - within(random, 30, 70), 340, 36}, Colour(0xd0f4e4, .55));
    canvas.rounded({0, shore, all.w, all.h - shore}, 0).fill(Paint(Colour(0x1c4c34, .4), Colour(0x1c3c2c, .6)));
    for (double x : {-30., 318., 540., 806.}) {
        // With a height of 44, the box ends 4 to 16 pixels under the lower edge of the canvas, so
        // the pools seem to go on in front.
        const Box water{x, all.h - within(random, 28, 40), within(random, 150, 220), 44};
        pool(canvas, water, Colour(0x58886f), random);
        canvas.stretch(lilies, {water.midX(), water.y + 4, lilies.width * .8, lilies.height * .45});
        reeds(canvas, x + 12, water.midY(), 40, random);
    }
    for (double x = 0; x < all.w; x += within(random, 12, 90))
        reeds(canvas, x, shore + within(random, -4, 6), within(random, 30, 74), random);
}

void paintWaterfall(Canvas& canvas, double horizon) {
    const Box all = canvas.all();
    const Pixels stones = load(painting::alps);
    const Colour shade(0x203840, .35);
    // The water starts 32 pixels below the upper edge, so foot must be greater than that.
    const double foot = all.h * (horizon + .05), h = foot - 32;
    std::mt19937 random(9);
    // Steps of less than 150 with widths from 220 make neighbours overlap, so the boxes of the
    // wall leave no gap.
    for (double x = 0; x < all.w + 120; x += within(random, 70, 150))
        boulder(canvas, stones, {crag, x, foot, within(random, 220, 270), random() % 2 == 0}, shade);
    for (double x : {235., 644.}) {
        const double w = within(random, 90, 110);
        // A crag is 149 / 276 as high as wide, so this one is 1.1 h high and stands out above the
        // water.
        boulder(canvas, stones, {crag, x, foot, h * 2.05}, shade);
        fall(canvas, {x - w / 2, foot - h, w, h}, random);
        // Half of the width is 1.05 h but the middle lies only h from the water's edge, so the
        // crags lap over it by .05 h. They must follow the fall to cover its sides.
        for (double side : {-1., 1.})
            boulder(canvas, stones, {crag, x + side * (w / 2 + h), foot + 2, h * 2.1, side < 0});
        pool(canvas, {x - w * 1.3, foot - 10, w * 2.6, 26}, Colour(0x78c4d8), random);
        for (double part : {-.35, 0., .35})
            canvas.glow({x + w * (part - .7), foot - 26, w * 1.4, 44}, Colour(0xffffff));
        for (double side : {-1., 1.}) {
            fern(canvas, x + side * w * 1.15, foot + 6, 44, random);
            // The remainder is 0 to 3, so the crag is never among these. Their foot lies lower
            // than the pool's upper edge, and they come last, in front of the spray.
            boulder(canvas, stones,
                    {random() % boulders, x + side * w * 1.2, foot + 10, within(random, 44, 70), side > 0});
            boulder(canvas, stones, {2, x + side * w * .85, foot + 14, within(random, 22, 36), side > 0});
            fern(canvas, x + side * w * within(random, 1.5, 1.9), foot + 11, within(random, 26, 40), random);
        }
    }
}

} // namespace art
