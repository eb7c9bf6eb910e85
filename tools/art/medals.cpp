// The icons of the menus: an emblem on enamel or on a shield, and under it the name of what it opens.
#include "lettering.h"
#include "signs.h"

namespace art {

namespace {

constexpr double nameHeight = 19;

// Writes the name, if there is one, and gives the room above it.
Box aboveName(Canvas& canvas, const Look& look, Box box) {
    if (look.words.empty())
        return box;
    Lettering style = lettering(colourNamed("white"));
    style.font = smallFont;
    style.edge = .17;
    style.size = 13; // which the longest names have room for: all are written alike
    style.outline = Colour(0x2a1004);
    style.paint = Paint(Colour(0xffffff), Colour(0xffe3a0));
    write(canvas, look.words, {box.x, box.bottom() - nameHeight, box.w, nameHeight}, style);
    return {box.x, box.y, box.w, box.h - nameHeight + 2};
}

} // namespace

Room enamelMedal(Canvas& canvas, const Look& look, Box box, State) {
    Box disc = aboveName(canvas, look, box).square().inset(2);
    shadow(canvas, {Shape::Round}, disc, 3);
    Box free = rim(canvas, {Shape::Round}, disc, colourNamed("gold"), disc.w * .07);
    Colour enamel = look.ground("brown");
    canvas.ellipse(free).fill(Paint(enamel.lighter(.12), enamel.darker(.6)));
    canvas.ellipse(free).clip();
    canvas.glow(free.midX(), free.y + free.h * .42, free.w * .55, enamel.lighter(.55).faded(.75));
    canvas.ellipse({free.x + free.w * .1, free.y - free.h * .32, free.w * .8, free.h * .62});
    canvas.fill(Colour(0xffffff, .1));
    cairo_reset_clip(canvas.cairo());
    return {free.inset(free.w * .12)};
}

Room bronzeShield(Canvas& canvas, const Look& look, Box box, State) {
    box = aboveName(canvas, look, box);
    box = box.inset((box.w - box.h * .95) / 2, 0);
    Colour metal = look.rim();
    canvas.shield(box.inset(1.5)).fill(Colour(0x1a0c04));
    canvas.shield(box.inset(2.5)).fill({{0, metal.lighter(.55)}, {.5, metal.darker(.2)}, {1, metal.darker(.5)}});
    canvas.shield(box.inset(6)).fill(Paint(Colour(0x74451f), Colour(0x2c160a))).stroke(Colour(0x1a0c04), 1.2);
    canvas.glow(box.midX(), box.y + box.h * .42, box.w * .42, Colour(0xe8a050, .6));
    return {{box.x + 9, box.y + 7, box.w - 18, box.w - 18}};
}

} // namespace art
