// What flashes over the battle when a main hero strikes: his portrait rushes in before a band of light.
#include "canvas.h"
#include "cast.h"
#include "look.h"
#include "motion.h"

#include <cmath>

namespace art {

namespace {

// Seven moving frames and eighteen copies of the last make 25 in all.
constexpr int rushing = 7, held = 18; // frames

std::vector<Pixels> heroRushingIn(const std::string& id, const Row& row) {
    Pixels portrait = trimmed(load(personOf(id).portrait));
    std::vector<Pixels> frames;
    for (int i = 1; i <= rushing; ++i) {
        // The square lets him slow down as he arrives: the first frame stands .73 * .6 = .44 of
        // the width to the right, the seventh exactly in place and fully opaque, since i counts
        // from 1.
        double part = double(i) / rushing, away = std::pow(1 - part, 2);
        Canvas canvas(row.width, row.height);
        Box all = canvas.all();
        // Only .98 / 1.25, about 78 percent of the portrait's height, falls within the frame; the
        // rest is cut off below.
        double h = all.h * 1.25, w = h * portrait.width / portrait.height; // from the head to the belt
        cairo_push_group(canvas.cairo());
        canvas.stretch(portrait, {all.midX() - w / 2 + away * all.w * .6, all.h * .02, w, h});
        cairo_pop_group_to_source(canvas.cairo());
        cairo_paint_with_alpha(canvas.cairo(), part);
        frames.push_back(canvas.pixels());
    }
    // The copies are taken of the finished last frame, so he stands still without being painted
    // again.
    frames.insert(frames.end(), held, frames.back());
    return frames;
}

std::vector<Pixels> bandOfLight(const Row& row) {
    constexpr int steps = 10, streaks = 46;
    std::vector<Pixels> frames;
    for (int i = 0; i < steps; ++i) {
        Canvas canvas(row.width, row.height);
        Box all = canvas.all();
        canvas.rounded(all, 0).fill({{0, Colour(0x200806, 0)},
                                     {.12, Colour(0x4a100a, .92)},
                                     {.5, Colour(0xa8381a, .92)},
                                     {.88, Colour(0x4a100a, .92)},
                                     {1, Colour(0x200806, 0)}});
        for (int streak = 0; streak < streaks; ++streak) {
            // The remainders scatter the streaks in the same way in each frame: streak 1 is .52 of
            // the width long and lies at .63 of the height.
            double length = all.w * (.15 + streak * 37 % 40 / 100.), y = all.h * (.1 + streak * 53 % 80 / 100.);
            // A streak moves a tenth of the width per frame. Taking off its length lets it come in
            // from wholly outside the left edge.
            double x = std::fmod(streak * 211. + i * all.w / steps, all.w + length) - length;
            canvas.across({x, y, length, 1.5 + streak % 3},
                          {{0, Colour(0xffe0a0, 0)}, {.8, Colour(0xfff0c8, .65)}, {1, Colour(0xffffff, 0)}});
        }
        frames.push_back(canvas.pixels());
    }
    return frames;
}

} // namespace

Motion cutInOf(const Row& row) {
    Motion motion;
    motion.anchorY = .5;
    if (row.look.starts_with("band")) {
        motion.sections = {{"s3", bandOfLight(row), .05}};
        return motion;
    }
    // Each career has two neighbouring numbers: career 3 gives 1505 for s3 and 1506 for s2.
    int career = std::stoi(Look("", row.path).id()), man = 1501 + 2 * (career - 1);
    motion.sections = {{"s3", heroRushingIn(std::to_string(man), row), .05, false},
                       {"s2", heroRushingIn(std::to_string(man + 1), row), .05, false}};
    return motion;
}

} // namespace art
