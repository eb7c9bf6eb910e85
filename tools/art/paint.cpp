/*
 * Turns a row of the list into pixels. The kind of the row, or a phrase in its look, chooses a
 * painter; what is left over is a thing with a ground, whose painter gives the room for an emblem
 * and words. A result with no visible pixel counts as a failure unless the look asks for it.
 */
#include "paint.h"

#include "emblem.h"
#include "hall.h"
#include "lettering.h"

#include <algorithm>
#include <cctype>
#include <stdexcept>

namespace art {

namespace {

// An emblem before its words, or either of them alone in the middle.
void paintContent(Canvas& canvas, const Look& look, Room room, State state) {
    Box free = room.box;
    if (free.w <= 0)
        return;
    // What is pressed sinks with its ground, by one pixel at least: 3 in a room 100 high.
    if (state == State::Down)
        free = free.moved(0, std::max(1., free.h * .03));
    Lettering style = lettering(look.ink());
    // Labels beside fields are written alike, however short.
    style.size = look.has("button|plate|ribbon") ? free.h * .82 : look.has("right aligned") ? free.h * .55 : 0;
    style.slant = look.has("slanted") ? .22 : 0;
    if (look.has("slanted") || (look.words.size() == 1 && std::isalpha(static_cast<unsigned char>(look.words[0]))))
        style.font = numberFont;
    style.align = look.has("right aligned") ? 1 : .5;
    bool emblem = Emblems::sourceOf(look);
    if (look.has("faint")) {
        // Painted as a group first, so that the emblem fades as a whole and its layers don't show
        // through each other. No words are written here.
        cairo_push_group(canvas.cairo());
        Emblems::draw(canvas, look, free.inset(free.w * .06));
        cairo_pop_group_to_source(canvas.cairo());
        cairo_paint_with_alpha(canvas.cairo(), .3);
    } else if (look.words.empty() || look.has("over the word|over the words")) {
        // This has to be asked before the plain "over" below, which the same phrase contains;
        // there the words would be written too.
        Emblems::draw(canvas, look, free, room.framed);
    } else if (!emblem) {
        write(canvas, look.words, free, style);
    } else if (look.has("over|flame")) {
        Emblems::draw(canvas, look, free);
        write(canvas, look.words, free.inset(0, free.h * .16), style);
    } else {
        // The emblem takes at most two fifths of the width: in a room 100 by 30 it is 30 wide and
        // the words get the remaining 68 after a gap of 2.
        double side = std::min(free.h, free.w * .4);
        Emblems::draw(canvas, look, {free.x, free.midY() - side / 2, side, side});
        write(canvas, look.words, {free.x + side + 2, free.y, free.w - side - 2, free.h}, style);
    }
}

void paintThing(Canvas& canvas, const Look& look) {
    State state = look.has("pressed in") ? State::Down : State::Up;
    paintContent(canvas, look, paintGround(canvas, look, state), state);
}

bool isBlank(const Pixels& picture) {
    return std::ranges::all_of(picture.argb, [](uint32_t p) { return p >> 24 == 0; });
}

void paint(Canvas& canvas, const Row& row, const Look& look) {
    if (look.has("solid black")) {
        canvas.rounded(canvas.all(), 0).fill(Colour(0x000000));
    } else if (row.kind == "frame9" || row.kind == "window")
        paintWindow(canvas, look);
    else if (row.kind == "bar" || row.kind == "fill" || row.kind == "line")
        paintBar(canvas, row.kind, look);
    else if (row.kind == "portrait")
        paintPortrait(canvas, look);
    else if (row.kind == "background" || row.path.starts_with("mapdata/"))
        paintScene(canvas, row, look);
    else if (row.kind == "digits")
        paintDigit(canvas, look);
    else if (look.has("altar pillar"))
        paintAltarPillar(canvas, look);
    else if (look.has("plinth"))
        paintPlinth(canvas);
    else if (look.has("statue in a niche"))
        paintStatue(canvas);
    else
        paintThing(canvas, look);
}

} // namespace

Pixels inGrey(const Pixels& picture) {
    Pixels out = picture;
    for (uint32_t& p : out.argb) {
        uint32_t light = ((p >> 16 & 255) * 30 + (p >> 8 & 255) * 59 + (p & 255) * 11) / 100;
        // Squeezes the light into 28 to 206, so black turns dark grey and white turns dull. Alpha
        // stays as it was.
        light = 28 + light * 7 / 10;
        p = (p & 0xff000000u) | light << 16 | light << 8 | light;
    }
    return out;
}

Pixels paint(const Row& row) {
    Canvas canvas(row.width, row.height);
    Look look(row.look, row.path);
    // Has to return before the check for a blank picture, which would throw here.
    if (look.has("fully transparent"))
        return canvas.pixels();
    paint(canvas, row, look);
    Pixels picture = canvas.pixels();
    if (isBlank(picture))
        throw std::runtime_error("nothing of this can be painted: " + row.look);
    return look.has("all in grey") ? inGrey(picture) : picture;
}

} // namespace art
