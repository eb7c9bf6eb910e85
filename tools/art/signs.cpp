// Grounds that are shapes of light and shade rather than things: dots, discs, shadows, glows, the game's own name.
#include "signs.h"
#include "emblem.h"
#include "lettering.h"

#include <algorithm>
#include <cmath>

namespace art {

Room dot(Canvas& canvas, const Look& look, Box box, State) {
    // The margin leaves room for the glow: in a box of 50 the disc is 34 wide, while a bright dot
    // lights a circle 50 wide.
    Box disc = box.square().inset(box.shorter() * .16);
    Colour colour = look.ground("gold");
    if (look.has("bright"))
        canvas.glow(box.midX(), box.midY(), box.shorter() * .5, colour.lighter(.4).faded(.8));
    canvas.ellipse(disc.inset(-1.2)).fill(Colour(0x140a04, .8));
    canvas.ellipse(disc).fill(look.has("dim") ? Paint(colour.darker(.2), colour.darker(.6))
                                              : Paint(colour.lighter(.5), colour.darker(.35)));
    canvas.ellipse({disc.x + disc.w * .22, disc.y + disc.h * .12, disc.w * .45, disc.h * .3});
    canvas.fill(Colour(0xffffff, look.has("dim") ? .15 : .6));
    return {};
}

Room disc(Canvas& canvas, const Look& look, Box box, State) {
    Box round = box.square().inset(1);
    if (look.has("half see-through")) {
        canvas.ellipse(round).fill(Colour(0x000000, .55));
        canvas.ellipse(round.inset(1)).stroke(Colour(0xd8a848, .5), 1.5);
        return {};
    }
    // The rim takes 8 percent of the width but at least 2, so small discs still show one: 50 gives
    // 4, 20 gives 2. The box inside the rim is filled, and a smaller one goes back to the caller.
    Box free = rim(canvas, {Shape::Round}, round, look.rim("gold"), std::max(2., round.w * .08));
    if (look.has("wood"))
        hollow(canvas, {Shape::Round}, free, Colour(0x50321c));
    else
        lacquer(canvas, {Shape::Round}, free, look.ground("red"));
    return {free.inset(free.w * .16)};
}

Room spokes(Canvas& canvas, const Look&, Box box, State) {
    constexpr int count = 12;
    cairo_t* cairo = canvas.cairo();
    for (int i = 0; i < count; ++i) {
        // The light grows from a twelfth at the first spoke to full at the last, so the ring looks
        // like a tail that follows its brightest spoke.
        double angle = 2 * M_PI * i / count, light = double(i + 1) / count;
        canvas.save();
        // Each spoke starts from the unturned canvas; without save and restore the moves and turns
        // would add up. Before the turn it lies straight above the middle, from .25 to .45 of the
        // width away.
        cairo_translate(cairo, box.midX(), box.midY());
        cairo_rotate(cairo, angle);
        Box spoke{-box.w * .04, -box.w * .45, box.w * .08, box.w * .2};
        canvas.rounded(spoke.inset(-1.2), 5).fill(Colour(0x3a1c04, .5 * light));
        canvas.rounded(spoke, 4).fill(Paint(Colour(0xfff4c8, light), Colour(0xf0a830, light)));
        canvas.restore();
    }
    return {};
}

Room shade(Canvas& canvas, const Look& look, Box box, State) {
    if (look.has("shadow")) {
        canvas.save();
        // A circle as broad as the box is pressed to its height: for 200 by 50 the scale is .25,
        // and a centre at 100 lands at 25. The centre is counted from the canvas's origin, so the
        // box is expected to begin there.
        cairo_scale(canvas.cairo(), 1, box.h / box.w);
        canvas.glow(box.w / 2, box.w / 2, box.w / 2, Colour(0x000000, .95));
        canvas.glow(box.w / 2, box.w / 2, box.w * .45, Colour(0x000000, .5));
        canvas.restore();
    } else if (look.has("glow")) {
        canvas.save();
        cairo_scale(canvas.cairo(), 1, box.h / box.w);
        canvas.glow(box.w / 2, box.w / 2, box.w / 2, Colour(0xffd870, .9));
        canvas.restore();
    } else {
        canvas.rounded(box, 0).fill(Colour(0x000000, .55));
    }
    return {};
}

Room stripe(Canvas& canvas, const Look& look, Box box, State) {
    canvas.rounded(box.inset(0, 1), 4).fill(look.has("amber") ? Colour(0xffb040, .32) : Colour(0xffffff, .09));
    return {};
}

Room bracketLine(Canvas& canvas, const Look& look, Box box, State) {
    constexpr double thick = 3;
    // The default of 3 is half of the dark stroke's 6, which just keeps it inside the box. In a
    // box 100 high, 20 for "from" and 30 for "to" put the two arms at 20 and 70.
    const double from = box.y + look.number("from", thick), to = box.bottom() - look.number("to", thick);
    cairo_t* cairo = canvas.cairo();
    cairo_new_path(cairo);
    cairo_move_to(cairo, box.x, from);
    cairo_line_to(cairo, box.midX(), from);
    cairo_line_to(cairo, box.midX(), to);
    cairo_line_to(cairo, box.right(), to);
    Colour metal = look.ground("gold");
    canvas.stroke(Colour(0x140a04), thick + 3).stroke(Paint(metal.lighter(.4), metal.darker(.2)), thick);
    return {};
}

// The name on its shield, with crossed swords behind.
Room gameName(Canvas& canvas, const Look& look, Box box, State) {
    bool silver = look.has("silver");
    Colour metal = colourNamed(silver ? "silver" : "gold");
    // The name keeps a form of 5 to 2 and sits in the middle of any box: 420 by 168 is filled, and
    // 420 by 300 still uses a height of 168.
    double h = std::min(box.h, box.w * .4), w = h * 2.5;
    Box area{box.midX() - w / 2, box.midY() - h / 2, w, h};
    Look swords("crossed swords", "swords.png");
    Emblems::draw(canvas, swords, {area.midX() - h * .62, area.y, h * 1.24, h});
    Box shield{area.midX() - h * .37, area.y + h * .04, h * .74, h * .92};
    canvas.shield(shield).fill(Colour(0x140a04));
    canvas.shield(shield.inset(2)).fill({{0, metal.lighter(.6)}, {.5, metal.darker(.2)}, {1, metal.darker(.6)}});
    Colour field = silver ? Colour(0x2a4a86) : Colour(0xa02a1c);
    // The three shields lie over one another with growing insets, so a dark edge and a band of
    // metal stay visible around the field.
    canvas.shield(shield.inset(h * .045)).fill(Paint(field.lighter(.12), field.darker(.6)));
    canvas.stroke(Colour(0x140a04), 2);
    Lettering style = lettering(metal);
    style.edge = .09;
    write(canvas, "Morvessa", {area.x, area.y + h * .22, w, h * .56}, style);
    return {};
}

} // namespace art
