// The opening film: painted places with those who live there, one dissolving into the next.
#include "canvas.h"
#include "lettering.h"
#include "look.h"
#include "motion.h"

#include <cmath>

namespace art {

namespace {

struct Scene {
    const char* place;
    std::vector<std::pair<const char*, double>> people; // and where they stand, from 0 at the left to 1
    const char* words;
    uint32_t light;
    double strength;
};

const Scene scenes[] = {
    {"story/landscape-mountains-01.jpg", {}, "Dahulu, Morvessa hidup dalam damai", 0x203a80, .45},
    {"story/landscape-hills-02.jpg",
     {{"portraits/humans/marshal.png", .2}},
     "Rajanya menjaga setiap gerbang",
     0xffc070,
     .15},
    {"story/landscape-battlefield_nohumans.jpg",
     {{"portraits/monsters/fire-dragon.png", .76}},
     "Hingga naga bangkit dari tidurnya",
     0xd03a10,
     .4},
    {"story/landscape-plain.jpg",
     {{"portraits/humans/thief+female.png", .18},
      {"portraits/humans/lieutenant.png", .5},
      {"portraits/humans/mage-white+female.png", .82}},
     "Kini para wira dipanggil semula",
     0xffa040,
     .2},
    {"story/landscape-castle.jpg", {}, "Kisah anda bermula di sini", 0xffc890, .2},
};

Pixels painted(const Scene& scene, const Row& row) {
    Canvas canvas(row.width, row.height);
    Box all = canvas.all();
    canvas.cover(load(scene.place), all, .4);
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_OVERLAY);
    canvas.rounded(all, 0).fill(Colour(scene.light, scene.strength));
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_OVER);
    for (auto [person, place] : scene.people) {
        Pixels figure = trimmed(load(person));
        double h = all.h * .74, w = h * figure.width / figure.height;
        canvas.glow(all.w * place, all.h * .55, h * .62, Colour(0x000000, .5));
        canvas.stretch(figure, {all.w * place - w / 2, all.h - 84 - h, w, h});
    }
    canvas.rounded({0, 0, all.w, 84}, 0).fill(Colour(0x000000));
    canvas.rounded({0, all.h - 84, all.w, 84}, 0).fill(Colour(0x000000));
    Lettering style = lettering(colourNamed("gold"));
    style.size = 38;
    write(canvas, scene.words, {all.w * .15, all.h - 76, all.w * .7, 66}, style);
    return canvas.pixels();
}

Pixels between(const Pixels& a, const Pixels& b, double share) {
    Pixels out = a;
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
        for (int i = 1; i < mixed; ++i)
            film.frames.push_back(between(before, now, double(i) / mixed));
        film.frames.insert(film.frames.end(), held, now);
        before = now;
    }
    Motion motion;
    motion.sections = {film, {"s1", {before}, 1}};
    motion.ending = ".jpg";
    return motion;
}

} // namespace art
