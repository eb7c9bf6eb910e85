// Backgrounds of whole screens: painted landscapes with those who stand before them, halls, splashes.
#include "city.h"
#include "emblem.h"
#include "hall.h"
#include "lettering.h"
#include "paint.h"
#include "places.h"
#include "worldMap.h"

#include <algorithm>
#include <random>

namespace art {

namespace {

// The sun comes up behind the castle.
void dawn(Canvas& canvas) {
    Box all = canvas.all();
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_MULTIPLY);
    canvas.rounded(all, 0).fill({{0, Colour(0x3c4a8c)},
                                 {.22, Colour(0x9a6a9c)},
                                 {.42, Colour(0xf0a080)},
                                 {.58, Colour(0xffdca8)},
                                 {1, Colour(0xffe8d8)}});
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_SCREEN);
    canvas.glow(all.midX() + all.w * .09, all.h * .46, all.h * .5, Colour(0xffb050, .55));
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_OVER);
}

// What is soft needs few pixels: it is painted small and drawn large.
template <typename Painter>
void softly(Canvas& canvas, Painter paint) {
    constexpr int part = 4;
    Box all = canvas.all();
    Canvas small(int(all.w) / part, int(all.h) / part);
    cairo_scale(small.cairo(), small.all().w / all.w, small.all().h / all.h);
    paint(small);
    canvas.stretch(small.pixels(), all);
}

void clouds(Canvas& canvas, Box all) {
    std::mt19937 random(4);
    for (int i = 0; i < 260; ++i) {
        double depth = i / 260., x = random() % int(all.w), y = all.h * (.62 + .4 * depth) + random() % 40;
        double size = 60 + 90 * depth + random() % 50;
        canvas.save();
        cairo_translate(canvas.cairo(), x, y);
        cairo_scale(canvas.cairo(), 1.7, .62);
        canvas.glow(0, 12, size, Colour(0xc08a90, .2));
        canvas.glow(0, 0, size, Colour(0xfff0dc, .34));
        canvas.restore();
    }
}

// A trodden road through the lower half, wide enough to walk about on.
void earth(Canvas& canvas, unsigned seed) {
    Box all = canvas.all();
    std::mt19937 random(seed);
    softly(canvas, [&](Canvas& ground) {
        for (int i = 0; i < 260; ++i) {
            double y = all.h * (.52 + .4 * (random() % 1000) / 1000.);
            ground.save();
            cairo_translate(ground.cairo(), random() % int(all.w), y);
            cairo_scale(ground.cairo(), 2.6, .5);
            ground.glow(0, 0, all.h * (.07 + random() % 6 / 100.),
                        Colour(0x8a6a44).mixed(Colour(random() % 2 ? 0xb89468 : 0x5a4228), .5).faded(.3));
            ground.restore();
        }
    });
    for (int i = 0; i < 110; ++i) {
        double part = random() % 1000 / 1000., size = 1 + part * 3.4 + random() % 2, x = random() % int(all.w),
               y = all.h * (.52 + .44 * part);
        Colour stone = Colour(0x8a7c66).mixed(Colour(0x544636), random() % 100 / 100.);
        canvas.ellipse({x - size * 1.4, y - size * .3, size * 3, size * 1.8}).fill(Colour(0x1c1008, .35));
        canvas.ellipse({x - size * 1.4, y - size * .8, size * 2.8, size * 1.7})
            .fill(Paint(stone.lighter(.12), stone.darker(.3)));
    }
}

void tufts(Canvas& canvas, unsigned seed) {
    Box all = canvas.all();
    std::mt19937 random(seed + 3);
    cairo_t* cairo = canvas.cairo();
    for (int i = 0; i < all.w * 1.3; ++i) {
        double x = random() % int(all.w), length = all.h * (.03 + random() % 60 / 1000.),
               lean = double(random() % 20) - 10;
        double base = all.h + 2, shade = random() % 100 / 100.;
        cairo_new_path(cairo);
        cairo_move_to(cairo, x - 1.6, base);
        cairo_curve_to(cairo, x, base - length * .5, x + lean * .4, base - length * .8, x + lean, base - length);
        cairo_curve_to(cairo, x + lean * .4 + 2, base - length * .7, x + 2, base - length * .4, x + 2, base);
        canvas.fill(Paint(Colour(0x6a8a3a).mixed(Colour(0x2c4a20), shade), Colour(0x14200c)));
    }
}

void darkEdges(Canvas& canvas) {
    Box all = canvas.all();
    canvas.rounded({0, 0, all.w, all.h * .22}, 0).fill(Paint(Colour(0x0c0604, .4), Colour(0x0c0604, 0)));
    canvas.rounded({0, all.h * .7, all.w, all.h * .3}, 0).fill(Paint(Colour(0x0c0604, 0), Colour(0x0c0604, .5)));
}

void person(Canvas& canvas, const char* portrait, double middle) {
    Box all = canvas.all();
    Pixels figure = trimmed(load(portrait));
    double h = all.h * .78, w = h * figure.width / figure.height;
    canvas.glow(middle, all.h * .62, h * .6, Colour(0x000000, .45));
    canvas.stretch(figure, {middle - w / 2, all.h - h, w, h});
}

void gameName(Canvas& canvas, Box box) {
    Row row{"name.png", int(box.w), int(box.h), "title", "name of the game in gold letters on a shield", ""};
    canvas.picture(paint(row), box);
}

// The painted crown ends at the picture's left edge, so a second tree leans out from behind it.
// The portrait ends in the middle of its crown: there it fades into the other half.
void treeOfLife(Canvas& canvas) {
    Box all = canvas.all();
    Pixels tree = trimmed(load("portraits/woses/wose.png"));
    const int fade = tree.width / 5;
    for (int y = 0; y < tree.height; ++y)
        for (int x = 0; x < fade; ++x) {
            uint32_t& pixel = tree.at(x, y);
            pixel = (pixel >> 24) * uint32_t(x) / uint32_t(fade) << 24 | (pixel & 0xffffff);
        }
    double h = all.h * .98, w = h * tree.width / tree.height;
    Box room{all.midX() - w * .19, all.h - h, w, h};
    canvas.stretch(tree, room.moved(-w * .62, 0), true);
    canvas.stretch(tree, room);
}

// Wide ones show the painting and its mirror image side by side, so that no few strokes of it fill a screen.
void landscape(Canvas& canvas, const Place& place) {
    Box all = canvas.all();
    Pixels painting = load(place.picture);
    double painted = double(painting.width) / painting.height;
    if (all.w / all.h < painted * 1.6)
        return canvas.cover(painting, all, place.upwards);
    double w = std::max(all.w / 2, all.h * painted), h = w / painted, y = (all.h - h) * place.upwards;
    canvas.stretch(painting, {all.midX(), y, w, h}, place.mirrored);
    canvas.stretch(painting, {all.midX() - w, y, w, h}, !place.mirrored);
}

void paintPlace(Canvas& canvas, const Place& place, const Look& look) {
    Box all = canvas.all();
    landscape(canvas, place);
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_SOFT_LIGHT);
    canvas.rounded(all, 0).fill(Colour(place.light, std::min(1., place.strength * 2)));
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_OVER);
    if (place.ground == Place::Clouds || look.has("at dusk"))
        dawn(canvas);
    if (place.ground == Place::Clouds)
        softly(canvas, [&](Canvas& sky) { clouds(sky, all); });
    if (place.ground == Place::Earth)
        earth(canvas, unsigned(look.pick(1000))), tufts(canvas, unsigned(look.pick(1000)));
    if (place.ground == Place::Stone)
        stoneFloor(canvas, all.h * place.horizon, Colour(place.light).mixed(Colour(0x9a8c78), .8));
    darkEdges(canvas);
    // The middle 1024 of the wide pictures is what every screen shows.
    double shown = std::min(all.w, all.h * 4 / 3);
    if (place.left)
        person(canvas, place.left, all.midX() - shown * .36);
    if (place.right)
        person(canvas, place.right, all.midX() + shown * .36);
    if (look.has("the game's name"))
        gameName(canvas, {all.midX() - 210, all.h * .015, 420, 168});
}

void splash(Canvas& canvas, const Look& look) {
    Box box = canvas.all();
    bool white = look.has("white");
    canvas.rounded(box, 0).fill(white ? Colour(0xffffff) : Colour(0x000000));
    Colour colour = colourNamed("blue");
    for (const char* name : {"silver", "green", "orange", "red"})
        if (look.has(name))
            colour = colourNamed(name);
    Box disc{box.midX() - 96, box.midY() - 96, 192, 192};
    canvas.ellipse(disc).fill(Paint(colour.lighter(.35), colour.darker(.3)));
    canvas.ellipse(disc.inset(14)).fill(white ? Colour(0xffffff) : Colour(0x000000));
    canvas.ellipse(disc.inset(22)).fill(Paint(colour.lighter(.15), colour.darker(.45)));
    double x = box.midX(), y = box.midY();
    canvas.polygon({{x, y - 56},
                    {x + 16, y - 16},
                    {x + 56, y},
                    {x + 16, y + 16},
                    {x, y + 56},
                    {x - 16, y + 16},
                    {x - 56, y},
                    {x - 16, y - 16}});
    canvas.fill(Paint(Colour(0xffffff), colour.lighter(.6)));
}

} // namespace

void paintScene(Canvas& canvas, const Row& row, const Look& look) {
    if (look.has("city roofs"))
        return paintRoofs(canvas, look);
    if (look.has("house fronts"))
        return paintStreet(canvas, look);
    if (look.has("city sky"))
        return paintSky(canvas, look);
    if (look.has("map of the world"))
        return paintWorldMap(canvas);
    if (look.has("hall"))
        return paintHall(canvas, look);
    if (look.has("victory board"))
        return paintVictory(canvas);
    if (look.has("plain white splash|plain black splash"))
        return splash(canvas, look);
    if (look.has("dark splash")) {
        paintHall(canvas, look);
        canvas.rounded(canvas.all(), 0).fill(Colour(0x000000, .5));
        Box all = canvas.all();
        canvas.glow(all.midX(), all.midY(), 420, Colour(0xffb040, .5));
        gameName(canvas, {all.midX() - 350, all.midY() - 140, 700, 280});
        return;
    }
    if (look.has("tree of life")) {
        paintPlace(canvas, placeOf(Look("hills", "")), look);
        return treeOfLife(canvas);
    }
    paintPlace(canvas, placeOf(look), look);
}

} // namespace art
