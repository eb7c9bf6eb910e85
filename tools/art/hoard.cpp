/*
 * Draws gold that grows with its grade. Low grades are a bare heap; from firstChest on, a chest
 * holds the heap, and high grades spill more at its sides. Sizes follow the box, and the chance in
 * a heap has a fixed seed, so the same call gives the same picture.
 */
#include "hoard.h"

#include <algorithm>
#include <cmath>
#include <random>

namespace art {

namespace {

const Colour ink(0x2a1404), gold(0xf4bc2e);

void coin(Canvas& canvas, double x, double y, double size) {
    // size is half the coin's width. The darker ellipse, moved down by thick, shows below the face
    // as its edge.
    const Box face{x - size, y - size * .5, 2 * size, size};
    const double thick = size * .3, line = std::max(.8, size * .12);
    canvas.ellipse(face.moved(0, thick)).stroke(ink, line * 2).fill(gold.darker(.5));
    canvas.ellipse(face).stroke(ink, line).fill(Paint(gold.lighter(.6), gold.darker(.12)));
    canvas.ellipse(face.inset(size * .34, size * .17)).fill(Paint(gold.darker(.3), gold.lighter(.2)));
}

// Coin on coin, the highest in the middle: those behind and below come first.
void heap(Canvas& canvas, double middle, double foot, double width, double height, double size) {
    std::mt19937 random(7);
    const int rows = std::max(1, int(height / (size * .42)));
    for (int row = 0; row < rows; ++row) {
        // Rows narrow like the upper half of an ellipse, less one size so that the outer coins
        // keep roughly within width.
        const double part = double(row) / rows, half = width / 2 * std::sqrt(1 - part * part) - size;
        // A row 4 sizes to each side gets 7 coins. A lone coin goes in the middle, which also
        // avoids dividing by zero below; a row too narrow gets none.
        const int count = 1 + int(half / size * 1.5);
        for (int i = 0; i < count; ++i) {
            double along = count > 1 ? 2. * i / (count - 1) - 1 : 0, shift = (random() % 100 / 100. - .5) * size * .5;
            coin(canvas, middle + along * half + shift, foot - size * .8 - part * height + std::abs(along) * size * .2,
                 size);
        }
    }
}

void chest(Canvas& canvas, Box box, double coins) {
    const Colour wood(0x9a5a28), iron(0xd9a441);
    const double line = std::max(1.5, box.w * .03), rim = box.y + box.h * .46;
    const Box lid{box.x + box.w * .03, box.y, box.w * .94, box.h * .5};
    canvas.tabbed(lid, lid.h * .55).stroke(ink, line * 2).fill(Paint(wood.lighter(.1), wood.darker(.5)));
    canvas.tabbed(lid.inset(lid.w * .07, lid.h * .14), lid.h * .4).fill(Paint(Colour(0x3a1c0a), Colour(0x1c0c04)));
    // Comes between the lid and the front, so that the front hides the foot of the heap.
    heap(canvas, box.midX(), rim + box.h * .16, box.w * .98, box.h * coins, box.w * .085);
    const Box front{box.x, rim, box.w, box.bottom() - rim};
    canvas.rounded(front, line * 2).stroke(ink, line * 2).fill(Paint(wood.lighter(.3), wood.darker(.35)));
    canvas.rounded({front.x, front.midY(), front.w, line * .6}, 0).fill(ink.faded(.5));
    for (double x : {front.x, front.right() - box.w * .12})
        canvas.rounded({x, front.y, box.w * .12, front.h}, line).fill(Paint(iron.lighter(.4), iron.darker(.4)));
    canvas.rounded({front.x, front.y, front.w, front.h * .17}, line).fill(Paint(iron.lighter(.5), iron.darker(.3)));
    const Box lock{box.midX() - box.w * .08, front.y - line, box.w * .16, front.h * .5};
    canvas.rounded(lock, line).stroke(ink, line).fill(Paint(iron.lighter(.6), iron.darker(.2)));
    canvas.ellipse({lock.midX() - line * .9, lock.midY() - line, line * 1.8, line * 2}).fill(ink);
}

} // namespace

void drawHoard(Canvas& canvas, Box box, int grade) {
    constexpr int firstChest = 3;
    // The root makes low grades grow faster: grade 3 of 12 is already at .5. Grades outside the
    // range are painted as the nearest end.
    const double part = std::sqrt(double(std::clamp(grade, 1, richest)) / richest), size = box.w * .085;
    if (grade < firstChest)
        return heap(canvas, box.midX(), box.bottom() - size, box.w * (.1 + part * 1.8), box.h * (part * 1.3 - .1),
                    size);
    const double w = box.w * (.5 + part * .27), h = std::min(box.h * .95, w * .92);
    chest(canvas, {box.midX() - w / 2, box.bottom() - size - h, w, h}, .13 + part * .19);
    // Must exceed a coin's size to show: grade 6 gives about .080 of the box width against .085,
    // grade 7 about .100, so spilling starts at 7.
    const double spilled = w * (part - .45) * .45;
    for (double side : {-1., 1.})
        if (spilled > size)
            heap(canvas, box.midX() + side * (w / 2 - size), box.bottom() - size * .2, size * 2 + spilled, spilled * .5,
                 size);
}

} // namespace art
