/*
 * Paints stone interiors and their furniture onto a Canvas from back to front: what comes later
 * hides what came before, so the order of calls is the depth of the picture. paintHall works out
 * one horizon and one width and hands shares of them to its pieces. The other painters make
 * pictures of their own, and borrow pieces such as block and pillar where they need them. Changes
 * to the cairo matrix or the clip stay between save and restore.
 */
#include "hall.h"

#include "emblem.h"
#include "materials.h"

#include <algorithm>
#include <cmath>
#include <random>

namespace art {

namespace {

// Both ends get two blocks, each .2 w high, so the lower pair ends exactly at bottom. The blocks
// stay centred on the shaft: step 0 starts .2 w to its left and is 1.4 w wide, step 1 .11 w and
// 1.22 w.
void pillar(Canvas& canvas, double x, double w, double top, double bottom, Colour stone) {
    Box shaft{x - w / 2, top, w, bottom - top};
    canvas.across(shaft, {{0, stone.darker(.6)}, {.35, stone.lighter(.25)}, {.6, stone}, {1, stone.darker(.72)}});
    for (int i = 1; i < 5; ++i)
        canvas.rounded({shaft.x + w * i / 5 - 1, top, 2, shaft.h}, 0).fill(Colour(0x000000, .16));
    for (double y : {top, bottom - w * .4})
        for (int step : {0, 1}) {
            Box block{shaft.x - w * (.2 - step * .09), y + step * w * .2, w * (1.4 - step * .18), w * .2};
            canvas.rounded(block, 3).fill(Paint(stone.lighter(.35), stone.darker(.4)));
            canvas.stroke(Colour(0x000000, .5), 1.5);
        }
}

void hanging(Canvas& canvas, double x, double y, double w, double h, Colour cloth) {
    canvas.polygon({{x - w / 2, y}, {x + w / 2, y}, {x + w / 2, y + h}, {x, y + h * .86}, {x - w / 2, y + h}});
    canvas.fill(Paint(cloth, cloth.darker(.55))).stroke(Colour(0xd8a848, .8), 3);
    Look sign("gold crown", "crown.png");
    Emblems::draw(canvas, sign, {x - w * .28, y + h * .28, w * .56, w * .56});
}

void fire(Canvas& canvas, double x, double y, double size) {
    canvas.glow(x, y - size * .3, size * 2.6, Colour(0xff9030, .55));
    canvas.picture(scaledTwice(trimmed(load("items/brazier-lit3.png"))),
                   {x - size * .6, y - size, size * 1.2, size * 1.4});
}

// Lines of light on the floor, on which the pillars stand.
void summoningCircle(Canvas& canvas, Box box, Colour light) {
    // Moves the origin to the middle of the box and flattens y, so that what follows can be drawn
    // as true circles of radius r and still fit the box. A box of 800 by 330 gives a scale of
    // .4125. Without the restore, later painting would be flattened too.
    canvas.save();
    cairo_translate(canvas.cairo(), box.midX(), box.midY());
    cairo_scale(canvas.cairo(), 1, box.h / box.w);
    const double r = box.w / 2;
    canvas.glow(0, 0, r * 1.1, light.faded(.45));
    for (double reach : {1., .93, .5}) {
        canvas.ellipse({-r * reach, -r * reach, 2 * r * reach, 2 * r * reach});
        canvas.stroke(light.faded(.18), 16).stroke(light.lighter(.4).faded(.7), 4);
    }
    for (int turned : {0, 1}) { // a star of two squares
        std::vector<std::pair<double, double>> square;
        for (int i = 0; i < 4; ++i) {
            // Corners lie a quarter turn apart, and the second square starts an eighth further on.
            // They touch the ring at .93.
            double angle = M_PI / 4 * (2 * i + turned);
            square.emplace_back(r * .93 * std::cos(angle), r * .93 * std::sin(angle));
        }
        canvas.polygon(square).stroke(light.lighter(.4).faded(.4), 3);
    }
    canvas.restore();
}

// Hewn from one stone: its light and shade stay.
Pixels carved(const Pixels& figure, Colour stone) {
    Pixels out = figure;
    for (uint32_t& p : out.argb) {
        const double light = ((p >> 16 & 255) * .3 + (p >> 8 & 255) * .59 + (p & 255) * .11) / 255;
        // Pixels with an alpha below 200 count as shadow and are cleared whole; the others keep
        // their alpha.
        const bool isShadow = p >> 24 < 200;
        // A light of .45 gives the stone's own colour, black gives darker(1) and white
        // lighter(.5225).
        const Colour c = light < .45 ? stone.darker(1 - light / .45) : stone.lighter((light - .45) * .95);
        auto part = [](double v) { return uint32_t(std::clamp(v, 0., 1.) * 255); };
        p = isShadow ? 0 : (p & 0xff000000u) | part(c.r) << 16 | part(c.g) << 8 | part(c.b);
    }
    return out;
}

constexpr uint32_t shrineStone = 0xa8946e;

void block(Canvas& canvas, Box box, Colour stone, double line) {
    // The line has double width and the same path is filled next, which covers its inner half. So
    // a rim as wide as line is left outside the box.
    canvas.rounded(box, line).stroke(Colour(0x160c06, .9), 2 * line);
    canvas.fill({{0, stone.lighter(.5)}, {.12, stone.lighter(.15)}, {1, stone.darker(.4)}});
}

} // namespace

void paintPlinth(Canvas& canvas) {
    const Colour stone(shrineStone), line(0x160c06, .9);
    const Box all = canvas.all().inset(2);
    const double back = all.y, front = back + 10, edge = front + 7;
    block(canvas, {all.x + 3, all.bottom() - 12, all.w - 6, 11}, stone.darker(.1), 1.5);
    const Box body{all.x + 10, edge - 4, all.w - 20, all.bottom() - 8 - edge};
    block(canvas, body, stone.darker(.35), 1.5);
    // The height comes to all.h - 34: 17 for the slab on top, 12 for the foot and 5 for margins.
    // The area must be higher than that for the field to show.
    hollow(canvas, {Shape::Rounded, 3}, {body.x + 6, edge + 2, body.w - 12, body.bottom() - edge - 5},
           stone.darker(.72)); // the field for the name
    canvas.polygon({{all.x + 14, back}, {all.right() - 14, back}, {all.right(), front}, {all.x, front}});
    canvas.stroke(line, 3).fill(Paint(stone.lighter(.25), stone.lighter(.6)));
    block(canvas, {all.x, front, all.w, edge - front}, stone, 1.2);
    canvas.ellipse({all.midX() - 20, back + 2, 40, 7}).fill(Colour(0x000000, .3)); // of what stands there
}

void paintStatue(Canvas& canvas) {
    const Colour stone(shrineStone), gold = colourNamed("gold");
    const Box all = canvas.all();
    const Box arch{all.w * .08, 30, all.w * .84, all.h * .8}, niche = arch.inset(24);
    canvas.tabbed(arch, arch.w / 2).stroke(Colour(0x160c06, .9), 8);
    canvas.fill({{0, stone.lighter(.45)}, {.4, stone}, {1, stone.darker(.45)}});
    canvas.tabbed({niche.x, niche.y, niche.w, niche.h + 24}, niche.w / 2).stroke(gold, 8);
    canvas.fill(Paint(Colour(0x14202c), Colour(0x2c4450)));
    // The niche is still the current path, so clip takes it and keeps the glow off the arch. The
    // restore lifts the clip before the steps, which are wider than the niche.
    canvas.save();
    canvas.clip();
    canvas.glow(niche.midX(), niche.midY(), niche.w * .8, Colour(0xffc870, .7));
    canvas.restore();
    // Steps are 32 high but 31 apart, so no gap shows between them. The top of the upper one lies
    // 68 above the bottom; the dragon goes down to 60 and so overlaps it by 8.
    for (int step : {0, 1})
        block(canvas, {4 + step * 16., all.bottom() - 31. * (step + 1) - 6, all.w - 8 - step * 32, 32}, stone, 4);
    const Pixels dragon = scaledTwice(trimmed(carved(load("units/monsters/fire-dragon.png"), stone.lighter(.3))));
    const double w = all.w * .8, h = w * dragon.height / dragon.width;
    canvas.stretch(dragon, {all.midX() - w / 2, all.bottom() - 60 - h, w, h});
}

void stoneFloor(Canvas& canvas, double horizon, Colour stone) {
    Box all = canvas.all();
    cairo_t* cairo = canvas.cairo();
    double depth = all.h - horizon;
    canvas.rounded({0, horizon, all.w, depth}, 0).fill(Paint(stone.darker(.5), stone.darker(.2)));
    std::mt19937 random(11);
    constexpr int rows = 9;
    // The power makes rows deepen towards the viewer: the first of nine takes about 2% of depth,
    // the last about 19%. Row 0 starts at the horizon, and row 8 ends at the bottom.
    auto rowY = [&](int row) { return horizon + depth * std::pow(double(row) / rows, 1.8); };
    double vanish = horizon - depth * .55;
    // Lanes run together at vanish, above the horizon. A slab is .187 depth wide at the horizon
    // (.55 * .34) and .527 depth at the bottom (1.55 * .34). The 26 lanes on each side thus reach
    // about 4.8 depth at the horizon, which limits how wide a floor they cover.
    auto atX = [&](double lane, double y) { return all.midX() + lane * (y - vanish) * .34; };
    for (int row = 0; row < rows; ++row)
        for (int lane = -26; lane < 26; ++lane) {
            double y0 = rowY(row), y1 = rowY(row + 1), shift = row % 2 * .5;
            canvas.polygon({{atX(lane + shift, y0), y0},
                            {atX(lane + 1 + shift, y0), y0},
                            {atX(lane + 1 + shift, y1), y1},
                            {atX(lane + shift, y1), y1}});
            Colour slab = stone.mixed(Colour(random() % 2 ? 0xffffff : 0x100808), random() % 12 / 100.)
                              .darker(.35 - .35 * row / rows);
            canvas.fill(Paint(slab.lighter(.06), slab.darker(.12))).stroke(Colour(0x0a0606, .55), 1 + row * .25);
        }
    // Drops the outline of the last slab, which fill and stroke leave in place.
    cairo_new_path(cairo);
    canvas.rounded({0, horizon - 2, all.w, depth * .25}, 0).fill(Paint(Colour(0x000000, .55), Colour(0x000000, 0)));
}

void paintAltarPillar(Canvas& canvas, const Look& look) {
    Box all = canvas.all();
    const Colour stone(0x9c9282);
    const double x = all.midX(), w = all.w;
    for (int step : {0, 1}) { // what it stands on
        // Blocks are .13 w high but .12 w apart, and the shaft goes down a little past the top of
        // the upper one, so the parts overlap without gaps.
        Box block{x - w * (.46 - step * .07), all.bottom() - w * .12 * (step + 1) - 1, w * (.92 - step * .14), w * .13};
        canvas.rounded(block, 3).stroke(Colour(0x160c06, .9), 2.5).fill(Paint(stone.lighter(.3), stone.darker(.45)));
    }
    const double bottom = all.bottom() - w * .23, top = all.h * .4;
    canvas.rounded({x - w * .24, top, w * .48, bottom - top}, 2).stroke(Colour(0x160c06, .9), 3);
    pillar(canvas, x, w * .46, top, bottom, stone);
    // A bowl with fire in it, where it burns.
    canvas.polygon({{x - w * .38, top - w * .2}, {x + w * .38, top - w * .2}, {x + w * .2, top}, {x - w * .2, top}});
    canvas.stroke(Colour(0x160c06, .9), 3).fill(Paint(Colour(0xf0c868), Colour(0x7a4a18)));
    canvas.ellipse({x - w * .38, top - w * .27, w * .76, w * .14});
    canvas.stroke(Colour(0x160c06, .9), 2).fill(Paint(Colour(0x2a1408), Colour(0x6a3a14)));
    if (!look.has("flame"))
        return;
    const Colour light = look.ground("orange").lighter(.3);
    canvas.glow(x, top - w * .4, w * .5, light.faded(.7));
    // The flame's box ends just below the middle of the bowl's rim. Its height is top - .18 w, so
    // top must be larger than .18 w.
    Emblems::draw(canvas, look, {x - w * .26, 1, w * .52, top - w * .18});
}

void paintHall(Canvas& canvas, const Look& look) {
    Box all = canvas.all();
    bool blue = look.has("blue|heroes");
    Colour stone = blue ? Colour(0x5a6c98) : Colour(0x80705e), light = blue ? Colour(0x90c0ff) : Colour(0xffb860);
    const bool altar = look.has("altar"); // whose pillars stand about its floor
    double horizon = all.h * (altar ? .33 : look.has("open floor") ? .48 : .6);
    canvas.rounded(all, 0).fill(Paint(stone.darker(.82), stone.darker(.45)));
    // Tall windows, light falling in.
    double shown = std::min(all.w, all.h * 4 / 3);
    for (int i = -3; i <= 3; ++i) {
        double x = all.midX() + i * shown * .2, w = shown * .075;
        canvas.tabbed({x - w, horizon * .17, 2 * w, horizon * .73}, w)
            .fill(Paint(light.lighter(.4).faded(.85), light.darker(.55).faded(.9)));
        canvas.stroke(stone.darker(.6), 7);
        for (double part : {-.34, .34})
            canvas.rounded({x + w * part - 1.5, horizon * .2, 3, horizon * .69}, 0).fill(stone.darker(.75));
        canvas.glow(x, horizon * .5, shown * .14, light.faded(.35));
    }
    stoneFloor(canvas, horizon, stone);
    for (int i = -3; i <= 3; ++i) { // on the floor too
        double x = all.midX() + i * shown * .22;
        canvas.save();
        cairo_translate(canvas.cairo(), x, horizon + all.h * .13);
        cairo_scale(canvas.cairo(), 1, .45);
        canvas.glow(0, 0, shown * .12, light.faded(.3));
        canvas.restore();
    }
    // Pillars stand at .1, .3, .5 and .7 of the width, halfway between windows at .2, .4 and .6.
    // They come after the floor, because their feet reach onto it.
    for (int i = 0; i < 4; ++i)
        for (double sideways : {-1., 1.}) {
            double x = all.midX() + sideways * shown * (.1 + i * .2);
            pillar(canvas, x, shown * .045, 0, horizon + all.h * .02, stone);
        }
    for (double sideways : {-1., 1.})
        hanging(canvas, all.midX() + sideways * shown * .4, horizon * .08, shown * .08, horizon * .57,
                blue ? Colour(0x2c4aa0) : Colour(0xa02a20));
    // Has a fixed size, unlike the windows and pillars, and takes the place of the fires.
    if (altar)
        summoningCircle(canvas, {all.midX() - 400, all.h * .65 - 165, 800, 330}, light);
    else
        for (double sideways : {-1., 1.})
            fire(canvas, all.midX() + sideways * shown * .3, horizon + all.h * .1, all.h * .1);
    if (look.has("stage")) {
        canvas.save();
        // Circles flattened to lie on the floor: at 1600 by 900 the outer ring is 648 wide and
        // about 181 high.
        cairo_translate(canvas.cairo(), all.midX(), all.h * .84);
        cairo_scale(canvas.cairo(), 1, .28);
        canvas.glow(0, 0, shown * .34, light.lighter(.3).faded(.75));
        for (double r : {.27, .235}) {
            canvas.ellipse({-shown * r, -shown * r, 2 * shown * r, 2 * shown * r});
            canvas.stroke(Colour(0xffe9a8, .75), 4);
        }
        canvas.restore();
    }
    canvas.rounded({0, all.h * .75, all.w, all.h * .25}, 0).fill(Paint(Colour(0x000000, 0), Colour(0x000000, .45)));
}

void paintVictory(Canvas& canvas) {
    Box all = canvas.all();
    canvas.rounded(all, 0).fill(Colour(0x0c0604, .72));
    canvas.glow(300, 380, 420, Colour(0xffb040, .4));
    // Places are fixed, for a picture 768 high, where the champion ends. The sheet leaves 50 of
    // the board free on the left but 22 on the other sides, as the banner hangs over that left
    // part up to 286.
    Box board{250, 70, 640, 630};
    shadow(canvas, {Shape::Rounded, 18}, board, 16);
    Box inner = rim(canvas, {Shape::Rounded, 18}, board, colourNamed("gold"), 5);
    wood(canvas, {Shape::Rounded, 14}, inner, Colour(0x7a4c2c));
    Box sheet{300, 92, 568, 586};
    parchment(canvas, {Shape::Rounded, 8}, sheet);
    canvas.rounded(sheet, 8).stroke(Colour(0x3a2010), 3);
    Colour cloth(0xa82a1e);
    canvas.polygon({{40, 40}, {286, 40}, {286, 640}, {163, 580}, {40, 640}})
        .fill(Paint(cloth.lighter(.1), cloth.darker(.6)))
        .stroke(Colour(0x140604), 5);
    canvas.polygon({{52, 52}, {274, 52}, {274, 620}, {163, 566}, {52, 620}}).stroke(colourNamed("gold"), 3);
    Emblems::draw(canvas, Look("laurel wreath", "victory.png"), {68, 66, 190, 190});
    Emblems::draw(canvas, Look("crossed swords", "victory.png"), {114, 106, 98, 98});
    canvas.rounded({26, 28, 274, 18}, 8).fill(Paint(Colour(0xffe9a8), Colour(0x8a5c18))).stroke(Colour(0x140604), 2);
    Pixels champion = trimmed(load("portraits/humans/marshal.png"));
    double h = 430, w = h * champion.width / champion.height;
    canvas.stretch(champion, {160 - w / 2, 768 - h, w, h});
}

} // namespace art
