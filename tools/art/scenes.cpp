// Landscapes behind screens, halls and battlefields.
#include "city.h"
#include "emblem.h"
#include "paint.h"

#include <algorithm>
#include <random>

namespace art {

namespace {

struct Place {
    const char* phrases;
    const char* picture;
    double upwards; // which part is kept when its form differs: 0 the upper, 1 the lower
    uint32_t light; // what colours the whole
    double strength;
};

constexpr Place places[] = {
    {"sea of clouds", "story/landscape-castle.jpg", .3, 0xffb070, .18},
    {"hall of heroes", "story/landscape-mountains-02.jpg", .4, 0x1c3a90, .62},
    {"hall of a tall tower", "story/landscape-mountains-05.jpg", .4, 0x2a1c38, .7},
    {"mountain gate", "story/landscape-mountains-04.jpg", .4, 0xffd090, .08},
    {"training arena", "story/landscape-hills-02.jpg", .5, 0xffd090, .1},
    {"guild battlefield", "story/landscape-battlefield_nohumans.jpg", .5, 0xffd090, .1},
    {"duel ground at dusk", "story/landscape-plain.jpg", .5, 0xd05020, .3},
};

void tint(Canvas& canvas, Colour colour) {
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_OVERLAY);
    canvas.rounded(canvas.all(), 0).fill(colour);
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_OVER);
}

} // namespace

void paintScene(Canvas& canvas, const Row& row, const Look& look) {
    Box box = canvas.all();
    if (look.has("city roofs"))
        return paintRoofs(canvas, look);
    if (look.has("house fronts"))
        return paintStreet(canvas, look);
    if (look.has("plain white splash|plain black splash")) {
        bool white = look.has("white");
        canvas.rounded(box, 0).fill(white ? Colour(0xffffff) : Colour(0x000000));
        Look emblem("shield emblem", row.path);
        Colour colour = look.has("silver")   ? colourNamed("silver")
                        : look.has("green")  ? colourNamed("green")
                        : look.has("orange") ? colourNamed("orange")
                                             : colourNamed("blue");
        canvas.ellipse({box.midX() - 90, box.midY() - 90, 180, 180}).fill(Paint(colour.lighter(.3), colour.darker(.3)));
        canvas.ellipse({box.midX() - 62, box.midY() - 62, 124, 124}).fill(white ? Colour(0xffffff) : Colour(0x000000));
        canvas
            .polygon(
                {{box.midX(), box.midY() - 44}, {box.midX() + 40, box.midY() + 30}, {box.midX() - 40, box.midY() + 30}})
            .fill(Paint(colour.lighter(.3), colour.darker(.3)));
        return;
    }
    for (const Place& place : places)
        if (look.has(place.phrases)) {
            canvas.cover(load(place.picture), box, place.upwards);
            tint(canvas, Colour(place.light, place.strength));
            return;
        }
    auto names = matching("story/landscape-*.jpg");
    canvas.cover(load(names[look.pick(names.size())]), box, look.has("sky") ? .1 : .6);
}

} // namespace art
