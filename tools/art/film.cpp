// The opening film: painted places with those who live there, one dissolving into the next.
#include "landscape.h"
#include "lettering.h"
#include "motion.h"

#include <algorithm>

namespace art {

namespace {

struct Scene {
    Place place;
    std::vector<std::pair<const char*, double>> people; // and where they stand in the middle 1024, from 0 to 1
    const char* words;
};

constexpr const char* dragon = "portraits/monsters/fire-dragon.png";

const Scene scenes[] = {
    {{.far = {painting::alps, 0, 0, 1000, 890},
      .beside = {painting::lake, 60, 0, 940, 900, true},
      .light = 0xffe0a0,
      .strength = .1},
     {},
     "Dahulu, Morvessa hidup dalam damai"},
    {{.far = {painting::keep, 0, 0, 1000, 820}, .light = 0xffc070, .strength = .15},
     {{"portraits/humans/marshal.png", .2}},
     "Rajanya menjaga setiap gerbang"},
    {{.far = {painting::field, 0, 0, 1000, 800}, .light = 0xd03a10, .strength = .4},
     {{dragon, .72}},
     "Hingga naga bangkit dari tidurnya"},
    {{.far = {painting::plain, 0, 0, 1000, 900}, .light = 0xffa040, .strength = .2},
     {{"portraits/humans/thief+female.png", .18},
      {"portraits/humans/lieutenant.png", .5},
      {"portraits/humans/mage-white+female.png", .82}},
     "Kini para wira dipanggil semula"},
    {{.far = {painting::castle, 0, 0, 1000, 840}, .light = 0xffc890, .strength = .2}, {}, "Kisah anda bermula di sini"},
};

// The painting ends in the middle of the dragon's left wing: the outer part of the right one goes on from there.
Pixels wholeDragon() {
    // The new part is 76 wide and overlaps the painting by 20, so the whole grows by 56; above row
    // 204 nothing is added.
    constexpr int top = 204, from = 394, width = 76, shared = 20;
    const Pixels painted = load(dragon);
    Pixels out = cut(painted, shared - width, 0, painted.width + width - shared, painted.height);
    for (int y = top; y < out.height; ++y)
        for (int x = 0; x < width; ++x) {
            // Mirrored: column 0 takes 469 of the painting and column 75 takes 394.
            const uint32_t wing = painted.at(from + width - 1 - x, y);
            uint32_t& pixel = out.at(x, y);
            // 0 up to column 56, then rising to 19 of 20: the copied wing fades into the painted
            // one over the shared columns, so that no hard edge shows.
            const int share = std::clamp(x - (width - shared), 0, shared);
            uint32_t mixed = 0;
            for (int shift : {24, 16, 8, 0})
                mixed |= ((pixel >> shift & 255) * share + (wing >> shift & 255) * (shared - share)) / shared << shift;
            pixel = mixed;
        }
    return out;
}

Pixels painted(const Scene& scene, const Row& row) {
    Canvas canvas(row.width, row.height);
    const Box all = canvas.all();
    paintLandscape(canvas, scene.place);
    for (auto [person, place] : scene.people) {
        // The dragon is told by its pointer, not its letters, so a scene must name the constant
        // itself. Trimming lets the figure rest on the lower edge, with no clear margin counted in
        // its height.
        Pixels figure = trimmed(person == dragon ? wholeDragon() : load(person));
        // A place of .2 lies 307 left of the middle, whatever the width of the row.
        const double h = all.h * .8, w = h * figure.width / figure.height, x = all.midX() + 1024 * (place - .5);
        canvas.glow(x, all.h * .55, h * .62, Colour(0x000000, .5));
        canvas.stretch(figure, {x - w / 2, all.h - h, w, h});
    }
    // Laid over the people and under the words, which so stay readable on a bright painting.
    canvas.rounded({0, all.h * .72, all.w, all.h * .28}, 0)
        .fill({{0, Colour(0x0c0604, 0)}, {.6, Colour(0x0c0604, .8)}, {1, Colour(0x0c0604, .95)}});
    Lettering style = lettering(colourNamed("gold"));
    style.size = 40;
    write(canvas, scene.words, {all.midX() - 410, all.h - 84, 820, 66}, style);
    return canvas.pixels();
}

Pixels between(const Pixels& a, const Pixels& b, double share) {
    Pixels out = a;
    // In 256ths, so that a shift does for dividing: a share of .2 gives 51 for b and 205 for a.
    // Both pictures must be of one size.
    uint32_t part = uint32_t(share * 256);
    for (size_t i = 0; i < out.argb.size(); ++i) {
        auto mix = [&](int shift) {
            return ((a.argb[i] >> shift & 255) * (256 - part) + (b.argb[i] >> shift & 255) * part) >> 8 << shift;
        };
        out.argb[i] = 0xff000000u | mix(16) | mix(8) | mix(0);
    }
    return out;
}

} // namespace

Motion filmOf(const Row& row) {
    constexpr int held = 19, mixed = 5; // frames of a tenth of a second
    Pixels before = inBlack(row.width, row.height);
    Section film{"s3", {}, .1, false, "s1"};
    for (const Scene& scene : scenes) {
        Pixels now = painted(scene, row);
        // Four steps, at 1/5 to 4/5, since the fifth would be the scene itself; with 19 held
        // pictures a scene takes 2.3 seconds and the five of them 11.5.
        for (int i = 1; i < mixed; ++i)
            film.frames.push_back(between(before, now, double(i) / mixed));
        film.frames.insert(film.frames.end(), held, now);
        before = now;
    }
    Motion motion;
    // The last scene stays as a single picture in s1, so the film ends without a jump.
    motion.sections = {film, {"s1", {before}, 1}};
    motion.ending = ".jpg";
    return motion;
}

} // namespace art
