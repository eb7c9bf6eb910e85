#include "lairs.h"

#include "places.h"

#include <algorithm>
#include <cmath>
#include <random>

namespace art {

namespace {

using Outline = std::vector<std::pair<double, double>>;

// The boulders in painting::alps: x and y of each corner, in its pixels.
const std::vector<double> boulders[] = {
    {147, 512, 156, 494, 199, 485, 250, 495, 272, 519, 305, 539, 336, 571, 338, 583,
     333, 612, 318, 627, 287, 635, 235, 613, 200, 605, 173, 587, 153, 572, 145, 545},
    {108, 661, 129, 642, 162, 640, 224, 641, 265, 662, 280, 684,
     272, 712, 235, 719, 206, 714, 154, 710, 140, 694, 113, 680},
    {17,  735, 48,  714, 101, 694, 143, 705, 158, 718, 206, 721,
     217, 734, 210, 747, 180, 753, 151, 767, 74,  773, 28,  758},
    {338, 615, 349, 576, 371, 576, 404, 591, 430, 605, 441, 620, 438, 635, 415, 642, 350, 637}};

struct Stone {
    size_t which;
    double x, foot, width; // its middle, where it stands
    bool mirrored = false;
};

void boulder(Canvas& canvas, const Pixels& painting, const Stone& stone, Colour shade = Colour(0, 0)) {
    Outline line;
    for (auto corner = boulders[stone.which].begin(); corner != boulders[stone.which].end(); corner += 2)
        line.emplace_back(corner[0], corner[1]);
    auto [left, right] = std::ranges::minmax_element(line);
    auto lower = [](auto& a, auto& b) { return a.second < b.second; };
    const double top = std::ranges::min_element(line, lower)->second;
    const double w = right->first - left->first, h = std::ranges::max_element(line, lower)->second - top;
    const double scale = stone.width / w;
    canvas.save();
    cairo_translate(canvas.cairo(), stone.x, stone.foot - h * scale);
    cairo_scale(canvas.cairo(), stone.mirrored ? -scale : scale, scale);
    cairo_translate(canvas.cairo(), -left->first - w / 2, -top);
    canvas.polygon(line).stroke(Colour(0x0c1014, .7), 5);
    canvas.clip();
    const Box all{left->first, top, w, h};
    canvas.stretch(cut(painting, int(all.x), int(all.y), int(w), int(h)), all);
    canvas.rounded(all, 0).fill({{0, Colour(0, 0)}, {.5, Colour(0, 0)}, {1, Colour(0, .6)}});
    canvas.fill(shade);
    canvas.restore();
}

// --- The cave

Pixels upsideDown(const Pixels& picture) {
    Pixels out = picture;
    for (int y = 0; y < out.height; ++y)
        std::copy_n(&picture.argb[size_t(picture.height - 1 - y) * picture.width], picture.width, &out.at(0, y));
    return out;
}

// A hole in the rock.
Outline mouth(Box box) {
    constexpr int steps = 60;
    Outline line;
    for (int i = 0; i <= steps; ++i) {
        const double x = double(i) / steps, arch = std::pow(std::abs(2 * x - 1), 3.2) * .92;
        const double rough = .03 * std::sin(x * 23) + .02 * std::sin(x * 57 + 1) + .012 * std::sin(x * 131);
        line.emplace_back(box.x + box.w * x, box.y + box.h * (arch + rough));
    }
    line.emplace_back(box.right(), box.bottom());
    line.emplace_back(box.x, box.bottom());
    return line;
}

// Of the same rock as the wall.
void stalactite(Canvas& canvas, const Pixels& rock, Box wall, double x, double wide, double length) {
    constexpr int steps = 24;
    const Box box{x - wide, -4, 2 * wide, length + 4};
    Outline line{{box.x, box.y}};
    for (int i = 0; i <= steps; ++i) {
        const double part = double(i) / steps, rough = 2 * std::sin((x + i) * .9);
        line.emplace_back(box.x + box.w * part, length * std::pow(1 - std::abs(2 * part - 1), 1.7) + rough);
    }
    line.emplace_back(box.right(), box.y);
    canvas.polygon(line).stroke(Colour(0x08060e, .7), 2.5);
    canvas.save();
    canvas.clip();
    canvas.stretch(rock, wall);
    const Colour dark(0x141020);
    canvas.across(box, {{0, dark.faded(.55)}, {.4, Colour(0x6a78a8, .2)}, {.55, dark.faded(.6)}, {1, dark.faded(.92)}});
    canvas.restore();
}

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

} // namespace

void paintCave(Canvas& canvas, double horizon) {
    const Box all = canvas.all();
    const Box wall{0, 0, all.w, all.h * (horizon + .05)};
    const Colour night(0x141024), moon(0x9cc4f0);
    const Box mouths[] = {{all.w * .185, all.h * .22, all.w * .21, wall.h - all.h * .23},
                          {all.w * .62, all.h * .09, all.w * .26, wall.h - all.h * .1}};
    const Pixels slabs = load(painting::coast);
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
    cairo_set_fill_rule(cairo, CAIRO_FILL_RULE_EVEN_ODD);
    cairo_clip(cairo);
    canvas.stretch(rock, wall);
    canvas.rounded(wall, 0).fill(Paint(night.faded(.88), night.faded(.5)));
    canvas.restore();
    for (const Box& box : mouths)
        canvas.polygon(mouth(box)).stroke(moon.faded(.12), 9).stroke(moon.faded(.25), 3).stroke(night, 1.5);
    canvas.rounded({0, wall.h, all.w, all.h - wall.h}, 0).fill(Paint(night.faded(.62), night.faded(.2)));

    std::mt19937 random(7);
    const Pixels stones = load(painting::alps);
    for (double x = -10; x < all.w + 40;) { // along the foot of the wall
        const double wide = 30 + random() % 44;
        boulder(canvas, stones, {random() % std::size(boulders), x, wall.h + 4 + random() % 9, wide, random() % 2 == 0},
                night.faded(.6));
        x += wide * .72;
    }
    for (const Box& box : mouths) { // the light falls in, over the floor
        canvas.glow(box.midX(), all.h * .25, box.w * .5, moon.faded(.3));
        canvas.save();
        cairo_translate(cairo, box.midX(), all.h * .62);
        cairo_scale(cairo, 1, .45);
        canvas.glow(0, 0, box.w * .7, moon.faded(.45));
        canvas.restore();
    }
    for (double x = 0; x < all.w; x += 24 + random() % 50) {
        const double part = random() % 1000 / 1000.;
        stalactite(canvas, rock, wall, x, 10 + 16 * part, 22 + 100 * part * part);
    }
    for (const Box& box : mouths)
        for (double x = box.x + 24; x < box.right() - 16; x += 26 + random() % 8) {
            const double y = box.y + box.h * (.25 + random() % 350 / 1000.);
            bat(canvas, x, y, 7 + random() % 9, (random() % 100 - 50.) / 120);
        }
}

// --- The den

void paintDen(Canvas& canvas, double horizon) {
    const Pixels stones = load(painting::alps);
    const Box all = canvas.all();
    const double foot = all.h * (horizon + .07);
    const Pixels bones = trimmed(load("items/bones.png"));
    for (double middle : {112., 372., 790.}) {
        const bool turned = middle == 372;
        const double side = turned ? -1 : 1;
        auto stone = [&](size_t which, double x, double up, double width, bool mirrored) {
            boulder(canvas, stones, {which, middle + side * x, foot - up, width, mirrored != turned});
        };
        stone(0, -70, 56, 150, true);
        stone(0, 96, 50, 170, false);
        canvas.ellipse({middle - 62, foot - 96, 124, 108}).fill({{0, Colour(0x030405)}, {1, Colour(0x100c0a)}});
        stone(0, -92, 0, 136, true);
        stone(0, 98, -4, 150, false);
        stone(1, 4, 64, 176, false);
        stone(3, -38, -8, 46, true);
        stone(2, 118, -12, 92, false);
        for (double eye : {-6., 6.}) {
            canvas.glow(middle + 8 + eye, foot - 26, 8, Colour(0xffc040, .5));
            canvas.ellipse({middle + 6 + eye, foot - 27.5, 4, 3}).fill(Colour(0xffd860));
        }
        canvas.stretch(bones, {middle - 10, foot + 10, double(bones.width), double(bones.height)}, turned);
    }
}

} // namespace art
