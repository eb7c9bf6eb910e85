// Backgrounds of whole screens: painted landscapes with those who stand before them, halls, splashes.
#include "city.h"
#include "cityParts.h"
#include "emblem.h"
#include "hall.h"
#include "landscape.h"
#include "lettering.h"
#include "paint.h"
#include "worldMap.h"

#include <algorithm>
#include <cmath>
#include <random>

namespace art {

namespace {

// The sun comes up behind the castle.
void dawn(Canvas& canvas) {
    Box all = canvas.all();
    // Multiplying darkens the landscape towards blue above and leaves it warm below; the sun is
    // then laid on with screen, which can only brighten.
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_MULTIPLY);
    canvas.rounded(all, 0).fill({{0, Colour(0x3c4a8c)},
                                 {.22, Colour(0x9a6a9c)},
                                 {.42, Colour(0xf0a080)},
                                 {.58, Colour(0xffdca8)},
                                 {1, Colour(0xffe8d8)}});
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_SCREEN);
    canvas.glow(all.midX() + all.w * .09, all.h * .46, all.h * .5, Colour(0xffb050, .55));
    // The operator stays set for whatever is drawn next, so it must go back to normal here, or
    // clouds, floor and people would be blended too.
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_OVER);
}

// What is soft needs few pixels: it is painted small and drawn large.
template <typename Painter>
void softly(Canvas& canvas, Painter paint) {
    constexpr int part = 4;
    Box all = canvas.all();
    Canvas small(int(all.w) / part, int(all.h) / part);
    // The scale lets the painter work in the coordinates of the large canvas. It is taken from the
    // true sizes because the division rounds down: a width of 1366 gives 341, not 341.5.
    cairo_scale(small.cairo(), small.all().w / all.w, small.all().h / all.h);
    paint(small);
    canvas.stretch(small.pixels(), all);
}

void clouds(Canvas& canvas, Box all) {
    std::mt19937 random(4);
    for (int i = 0; i < 260; ++i) {
        // The clouds go from far to near, so that near ones cover the far: the first lie from .62
        // of the height with sizes from 60, the last around the lower edge with sizes from about
        // 150. The fixed seed gives the same sky each time.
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

void darkEdges(Canvas& canvas) {
    Box all = canvas.all();
    canvas.rounded({0, 0, all.w, all.h * .22}, 0).fill(Paint(Colour(0x0c0604, .4), Colour(0x0c0604, 0)));
    canvas.rounded({0, all.h * .7, all.w, all.h * .3}, 0).fill(Paint(Colour(0x0c0604, 0), Colour(0x0c0604, .5)));
}

void person(Canvas& canvas, const char* portrait, double middle) {
    Box all = canvas.all();
    // Trimmed first, so that .78 of the height is the figure itself and its lowest row rests on
    // the canvas's edge, whatever margin the portrait has.
    Pixels figure = trimmed(load(portrait));
    double h = all.h * .78, w = h * figure.width / figure.height;
    canvas.glow(middle, all.h * .62, h * .6, Colour(0x000000, .45));
    canvas.stretch(figure, {middle - w / 2, all.h - h, w, h});
}

void gameName(Canvas& canvas, Box box) {
    Row row{"name.png", int(box.w), int(box.h), "title", "name of the game in gold letters on a shield", ""};
    canvas.picture(paint(row), box);
}

// The package's tree walks: ivy covers its eyes. It is cut at the left, where it fades into another one behind.
void treeOfLife(Canvas& canvas) {
    const Box all = canvas.all();
    Pixels tree = load("portraits/woses/ancient-wose.png");
    // These numbers fit this one portrait. The ivy, 76 by 46, is copied 6 to the right and 54
    // higher, so the picture must have at least 274 by 378 pixels for the writes to stay inside.
    const Pixels ivy = cut(tree, 192, 386, 76, 46);
    for (int y = 0; y < ivy.height; ++y)
        for (int x = 0; x < ivy.width; ++x)
            if (ivy.at(x, y) >> 24 > 200)
                tree.at(x + 198, y + 332) = ivy.at(x, y);
    // The copy is taken with the ivy in place but before the fade, so the tree behind keeps its
    // whole left side.
    const Pixels behind = tree;
    const int fade = tree.width / 6;
    for (int y = 0; y < tree.height; ++y)
        for (int x = 0; x < fade; ++x) {
            uint32_t& pixel = tree.at(x, y);
            // Multiplied before it is divided, or the whole-number share would be 0 in every
            // column of the fade. Alpha 255 at column 50 of 100 gives 127.
            pixel = (pixel >> 24) * uint32_t(x) / uint32_t(fade) << 24 | (pixel & 0xffffff);
        }
    const double side = all.h * .98, less = .9;
    const Box room{all.midX() - side * .3, all.h - side, side, side};
    canvas.stretch(behind, {room.x - side * .4, all.h - side * less, side * less, side * less}, true);
    canvas.stretch(tree, room);
}

// A low wall around a floor under the open sky.
void parapet(Canvas& canvas, double foot, Colour stone) {
    const Box all = canvas.all();
    const double h = all.h * .06, post = h * 1.1, apart = std::min(all.w, all.h * 4 / 3) / 5;
    const Box wall{0, foot - h, all.w, h};
    courses(canvas, wall, stone, 5);
    canvas.rounded(wall, 0).fill(Paint(Colour(0x000000, 0), Colour(0x000000, .35)));
    canvas.rounded({-4, wall.y - h * .16, all.w + 8, h * .2}, 0).fill(Paint(stone.lighter(.35), stone.darker(.2)));
    canvas.stroke(Colour(0x20140c, .8), 1.5);
    // The remainder starts the row so that the middle falls between two pillars: in 1366 by 768
    // they are 204.8 apart and begin at 171, and those at 580.6 and 785.4 stand evenly about 683.
    for (double x = std::fmod(all.midX() - apart / 2, apart); x < all.w + post; x += apart) {
        const Box pillar{x - post / 2, foot - h * 1.45, post, h * 1.45};
        courses(canvas, pillar, stone.lighter(.1), 7);
        canvas.across(pillar, {{0, Colour(0x000000, .1)}, {.3, Colour(0xffffff, .12)}, {1, Colour(0x000000, .45)}});
        canvas.rounded(pillar, 0).stroke(Colour(0x20140c, .8), 1.5);
        canvas.rounded({pillar.x - post * .12, pillar.y - h * .2, post * 1.24, h * .24}, 1)
            .fill(Paint(stone.lighter(.4), stone.darker(.2)))
            .stroke(Colour(0x20140c, .8), 1.5);
    }
}

// A guild's banner, planted in the ground.
void standard(Canvas& canvas, double x, double foot, double height, Colour cloth) {
    const double w = height * .3, top = foot - height, wave = height * .03;
    canvas.ellipse({x - height * .12, foot - height * .02, height * .24, height * .05}).fill(Colour(0x000000, .4));
    canvas.rounded({x - height * .012, top - height * .05, height * .024, height * 1.06}, 2)
        .stroke(Colour(0x20120a), 3)
        .fill(Paint(Colour(0x9a6a40), Colour(0x5a3820)));
    canvas.polygon({{x, top},
                    {x + w, top + wave},
                    {x + w, top + height * .5},
                    {x + w / 2, top + height * .42},
                    {x, top + height * .48}});
    canvas.stroke(Colour(0x20120a), 4).fill(Paint(cloth.lighter(.15), cloth.darker(.4)));
    canvas.stroke(colourNamed("gold").faded(.8), 2);
    Emblems::draw(canvas, Look("crossed swords", "standard.png"), {x + w * .2, top + height * .1, w * .6, w * .6});
}

void paintPlace(Canvas& canvas, const Place& place, const Look& look) {
    Box all = canvas.all();
    paintLandscape(canvas, place);
    // Dawn tints what is already painted, so it comes right after the landscape; clouds, floor and
    // people keep their own colours.
    if (place.front == Place::Clouds || look.has("at dusk"))
        dawn(canvas);
    if (place.front == Place::Clouds)
        softly(canvas, [&](Canvas& sky) { clouds(sky, all); });
    if (place.over)
        place.over(canvas, place.horizon);
    const Colour stone = Colour(place.light).mixed(Colour(0x9a8c78), .8);
    if (place.front == Place::Floor || place.front == Place::Terrace)
        stoneFloor(canvas, all.h * place.horizon, stone);
    // The wall stands on the line where the floor begins, and it comes after the floor so that its
    // foot isn't painted over.
    if (place.front == Place::Terrace)
        parapet(canvas, all.h * place.horizon, stone.darker(.1));
    // The middle 1024 of the wide pictures is what every screen shows.
    double shown = std::min(all.w, all.h * 4 / 3);
    // The cloth hangs to the right of its pole and is .09 of the canvas's height wide; moving the
    // pole left by .04 brings the banner roughly to the middle of its place.
    if (look.has("banners"))
        for (double side : {-1., 1.})
            standard(canvas, all.midX() + side * shown * .4 - all.h * .04, all.h * .5, all.h * .3,
                     side < 0 ? colourNamed("red") : colourNamed("blue"));
    // The people come after the dark edges and so stay bright; the game's name follows them and
    // lies on top of all.
    darkEdges(canvas);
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
    // The loop doesn't stop at a match: when several colours are named, the later one in this list
    // wins, and blue stays when none is.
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

// The first phrase that fits decides and ends the painting, so the order of the tests counts: a
// description with "hall" doesn't get as far as the splashes. What fits nothing here is a
// landscape, and placeOf has one for any description.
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
        // The hills are looked up with a look of their own, so the row's words don't choose the
        // place; the row's look still decides on banners and the name.
        paintPlace(canvas, placeOf(Look("hills", "")), look);
        return treeOfLife(canvas);
    }
    paintPlace(canvas, placeOf(look), look);
}

} // namespace art
