// What emblems and words lie on: buttons, plates, cells, medallions.
#include "heavens.h"
#include "signs.h"

#include <algorithm>

namespace art {

namespace {

using Ground = Room (*)(Canvas&, const Look&, Box, State);

// 7 of 100 of the shorter side, but from 2 to 5: a button 40 high gets 2.8, one of 100 gets 5.
double rimOf(Box box) { return std::clamp(box.shorter() * .07, 2., 5.); }

// Paints nothing and just tells where the emblem goes. When both phrases hold, the square of a
// standing one rests on the already shortened box, above the name.
Room none(Canvas&, const Look& look, Box box, State) {
    if (look.has("free below for its name"))
        box.h *= .84;
    if (look.has("standing"))
        box = {box.x, box.bottom() - box.w, box.w, box.w};
    return {box.inset(1)};
}

Room lacquerButton(Canvas& canvas, const Look& look, Box box, State state) {
    // Leaves 3 pixels below for the shadow, and 1 on the other sides.
    Box body{box.x + 1, box.y + 1, box.w - 2, box.h - 4};
    Shape shape{Shape::Rounded, std::min(body.h * .28, 14.)};
    shadow(canvas, shape, body, 3);
    double thick = rimOf(body) + (look.has("and gold") ? 1 : 0);
    Box free = rim(canvas, shape, body, look.rim(), thick);
    lacquer(canvas, shape.inside(thick), free, look.ground(), state);
    // Narrow buttons have no studs, and so their words may begin nearer to the edge. With 40 free
    // in height a wide one has its studs at 7.2 and its words from 14.4.
    if (body.w > 120)
        for (double x : {free.x + free.h * .18, free.right() - free.h * .18})
            stud(canvas, x, free.midY(), std::max(1.6, free.h * .05), look.rim());
    return {free.inset(free.shorter() * (body.w > 120 ? .36 : .16), free.shorter() * .13)};
}

Room roundButton(Canvas& canvas, const Look& look, Box box, State state) {
    Box disc = box.square().inset(1.5).moved(0, -1);
    Shape shape{Shape::Round};
    shadow(canvas, shape, disc, 3);
    bool wooden = look.has("wood");
    double thick = std::clamp(disc.w * .075, 2., 6.);
    Box free = rim(canvas, shape, disc, look.rim(wooden || look.has("gold") ? "gold" : "bronze"), thick);
    if (wooden)
        lacquer(canvas, shape, free, colourNamed("brown").darker(.15), state);
    else
        lacquer(canvas, shape, free, look.ground("brown"), state);
    return {free.inset(free.w * .2)};
}

Room optionRing(Canvas& canvas, const Look& look, Box box, State) {
    Box disc = box.square().inset(2);
    Box free = rim(canvas, {Shape::Round}, disc, colourNamed("bronze"), disc.w * .12);
    hollow(canvas, {Shape::Round}, free, Colour(0x3a2414));
    // Only with a green dot is there room left for a picture; otherwise the empty box leaves the
    // ring bare.
    return {look.has("green dot") ? free.inset(free.w * .18) : Box{}};
}

Room checkBox(Canvas& canvas, const Look& look, Box box, State) {
    Box body = box.inset(2);
    Box free = rim(canvas, {Shape::Rounded, 6}, body, colourNamed("bronze"), 4);
    hollow(canvas, {Shape::Rounded, 3}, free, Colour(0x3a2414));
    // The phrase "empty" does the same here as a missing dot in the option ring: no room, so the
    // hollow stays bare.
    return {look.has("empty") ? Box{} : free.inset(1)};
}

Room metalPlate(Canvas& canvas, const Look& look, Box box, State state) {
    Box body{box.x + 1, box.y + 1, box.w - 2, box.h - 4};
    Shape shape{Shape::Rounded, std::min(body.h * .2, 10.)};
    shadow(canvas, shape, body, 3);
    Colour metal = look.ground("bronze");
    // Pressed and dim look alike. A lit plate keeps its bright tone even then, but is still drawn
    // as pressed.
    bool dim = look.has("dim") || state == State::Down;
    double thick = rimOf(body);
    Box free = rim(canvas, shape, body, look.rim("bronze"), thick);
    plate(canvas, shape.inside(thick), free, look.has("lit") ? metal.lighter(.18) : metal.darker(dim ? .35 : .2),
          dim ? State::Down : State::Up);
    if (look.has("lit"))
        canvas.glow(free.midX(), free.bottom(), free.w * .5, Colour(0xffe08a, .5));
    for (double x : {free.x + 6, free.right() - 6})
        stud(canvas, x, free.midY(), 2, colourNamed("gold"));
    return {free.inset(free.h * .3, free.h * .09)};
}

Room tab(Canvas& canvas, const Look& look, Box box, State) {
    // Reaches 7 below the box, so that the lower rim falls outside the picture and the tab seems
    // to grow out of what lies beneath. The room is therefore taken from the box and not from the
    // free part.
    Box body{box.x + 1, box.y + 1, box.w - 2, box.h + 6};
    bool lit = look.has("lit");
    Shape shape{Shape::Tab, 12};
    canvas.save();
    Box free = rim(canvas, shape, body, look.rim(), lit ? 3.5 : 2.5);
    if (lit)
        lacquer(canvas, shape.inside(3), free, look.ground());
    else
        plate(canvas, shape.inside(3), free, look.ground().lighter(.1));
    canvas.restore();
    return {{box.x + 10, box.y + 6, box.w - 20, box.h - 10}};
}

Room cell(Canvas& canvas, const Look& look, Box box, State) {
    // A round cell returns from here, so a "rim" number, a blue rim and the studs count only for
    // square ones.
    if (look.has("round")) {
        Box free = rim(canvas, {Shape::Round}, box.square().inset(1), look.rim(), std::max(3., box.w * .07));
        hollow(canvas, {Shape::Round}, free, look.has("night-blue") ? colourNamed("night-blue") : Colour(0x2a1c14));
        return {free.inset(free.w * .1)};
    }
    double thick = look.number("rim", 5, "thick");
    Colour metal = look.has("blue rim") ? colourNamed("blue") : look.rim();
    Box free = rim(canvas, {Shape::Rounded, 8}, box.inset(.5), metal, thick);
    hollow(canvas, {Shape::Rounded, 4}, free, Colour(0x382820));
    for (double x : {box.x + thick, box.right() - thick})
        for (double y : {box.y + thick, box.bottom() - thick})
            stud(canvas, x, y, 2.2, metal.lighter(.15));
    return {free.inset(free.w * .12)};
}

Room openFrame(Canvas& canvas, const Look& look, Box box, State) {
    bool glowing = look.has("glowing");
    Colour colour = colourNamed("gold");
    // No break: of several colours named the last of this list wins, so "green" and "red" together
    // give red.
    for (const char* name : {"green", "blue", "purple", "red"})
        if (look.has(name))
            colour = colourNamed(name).lighter(.35);
    double thick = glowing ? 4 : std::max(2., box.w * .055);
    Shape shape{Shape::Rounded, glowing ? 9. : 5.};
    // Six strokes from 2 to 10 wide lie over each other, so their faint tones add up towards the
    // line and thin out away from it.
    if (glowing)
        for (int i = 0; i < 6; ++i) {
            shape.trace(canvas, box.inset(4));
            canvas.stroke(colour.lighter(.3).faded(.12), 2 + i * 1.6);
        }
    Box line = box.inset(glowing ? 4 : thick / 2 + .5);
    shape.trace(canvas, line);
    // The path stays after a stroke, so both follow one line; the dark one is 1.5 wider and shows
    // .75 on each side as an outline.
    canvas.stroke(Colour(0x120804, .8), thick + 1.5);
    canvas.stroke(Paint(colour.lighter(.65), colour.darker(.12)), thick);
    shape.trace(canvas, line);
    canvas.stroke(colour.lighter(.7).faded(.55), 1);
    // Nothing is filled, so what lies below shows through, and no room is offered for a picture.
    return {};
}

Room medallion(Canvas& canvas, const Look& look, Box box, State state) {
    Box disc = box.square().inset(1.5).moved(0, -1);
    shadow(canvas, {Shape::Round}, disc, 3);
    double thick = std::clamp(disc.w * .07, 3., 7.);
    Box free = rim(canvas, {Shape::Round}, disc, look.rim(look.has("gold") ? "gold" : "bronze"), thick);
    hollow(canvas, {Shape::Round}, free, state == State::Down ? Colour(0x2a1810) : Colour(0x50321c));
    // The clip is left standing, so that the glow and what is painted next on this canvas stay
    // within the disc; the rim has to come before it.
    canvas.ellipse(free);
    canvas.clip();
    canvas.glow(free.midX(), free.y + free.h * .4, free.w * .5, Colour(0xe8a050, .45));
    return {free, true};
}

Room framedPicture(Canvas& canvas, const Look& look, Box box, State) {
    Box free = rim(canvas, {Shape::Rounded, 8}, box.inset(1), look.rim(), 5);
    hollow(canvas, {Shape::Rounded, 4}, free, Colour(0x3c2c40));
    // Clipped like the medallion, here to the rounded inside, so that a portrait does not cover
    // the frame.
    canvas.rounded(free, 4);
    canvas.clip();
    canvas.glow(free.midX(), free.midY(), free.w * .6, Colour(0xc08050, .5));
    return {free, true};
}

Room runeTile(Canvas& canvas, const Look& look, Box box, State) {
    Box free = rim(canvas, {Shape::Rounded, 10}, box.inset(1), colourNamed("steel"), 4);
    hollow(canvas, {Shape::Rounded, 6}, free, Colour(0x39404c));
    canvas.glow(free.midX(), free.midY(), free.w * .5, Colour(0x60a0ff, .35));
    return {free.inset(free.w * .12)};
}

Room bubble(Canvas& canvas, const Look& look, Box box, State) {
    // Ends 14 above the lower edge to leave room for the point, which is drawn first so that the
    // body covers its upper edge.
    Box body{box.x + 2, box.y + 2, box.w - 4, box.h - 16};
    Colour colour = look.ground("yellow");
    canvas.polygon({{body.midX() - 11, body.bottom() - 2},
                    {body.midX() + 11, body.bottom() - 2},
                    {body.midX(), box.bottom() - 2}});
    canvas.stroke(Colour(0x2a1006), 4).fill(colour.darker(.3));
    canvas.rounded(body, 12).stroke(Colour(0x2a1006), 4).fill(Paint(colour.lighter(.3), colour.darker(.25)));
    canvas.rounded(body.inset(1.5), 10).stroke(Paint(Colour(0xffffff, .6), Colour(0xffffff, .05)), 1.5);
    return {body.inset(10, 5)};
}

Room slab(Canvas& canvas, const Look& look, Box box, State) {
    Box free = rim(canvas, {Shape::Rounded, 12}, box.inset(1),
                   look.has("green rim") ? colourNamed("green") : colourNamed("steel").darker(.4), 5);
    plate(canvas, {Shape::Rounded, 8}, free, look.has("dark") ? Colour(0x3c3a3a) : Colour(0x8a8478));
    return {free.inset(free.w * .2)};
}

// Frames the place that the client shows behind it, dark below where its name is written.
Room stageCard(Canvas& canvas, const Look& look, Box box, State state) {
    // The view is set 6 in, one past the rim of 5, so that clearing it does not eat into the gold.
    Box body{box.x + 2, box.y + 2, box.w - 4, box.h - 6}, view = body.inset(6);
    shadow(canvas, {Shape::Rounded, 12}, body, 4);
    rim(canvas, {Shape::Rounded, 12}, body, colourNamed("gold"), 5);
    // Cuts a hole: this operator wipes to clear whatever the fill's colour, so that the place
    // behind shows through. OVER must come back before the next fill, or that would wipe too.
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_CLEAR);
    canvas.rounded(view, 7).fill(Colour(0x000000));
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_OVER);
    canvas.rounded(view, 7).fill({{0, Colour(0x140804, .2)},
                                  {.3, Colour(0x140804, 0)},
                                  {.52, Colour(0x140804, .62)},
                                  {1, Colour(0x140804, .85)}});
    canvas.stroke(Colour(0x140804, .9), 2);
    // Closed wins over pressed, .6 against .35, so a closed card does not brighten when it is
    // pressed.
    if (state == State::Down || look.has("closed"))
        canvas.rounded(view, 7).fill(Colour(0x140804, look.has("closed") ? .6 : .35));
    return {};
}

Room namePlate(Canvas& canvas, const Look& look, Box box, State) {
    Box body = box.inset(box.w * .07, 4);
    Colour metal = colourNamed("bronze");
    // The wings come first and begin 8 inside the plate, which then covers their roots. The factor
    // side mirrors them: in a box 400 wide the left one starts at 36 and ends at 6, still within
    // the box.
    for (double side : {-1., 1.}) { // winged ends
        double x = side < 0 ? body.x + 8 : body.right() - 8;
        canvas.polygon({{x, body.y + 5},
                        {x + side * box.w * .075, body.y + 3},
                        {x + side * box.w * .05, body.midY()},
                        {x + side * box.w * .075, body.bottom() - 3},
                        {x, body.bottom() - 5}});
        canvas.stroke(Colour(0x1a0c04), 3).fill(Paint(metal.lighter(.2), metal.darker(.5)));
    }
    Box free = rim(canvas, {Shape::Rounded, 10}, body, colourNamed("gold"), 4);
    wood(canvas, {Shape::Rounded, 7}, free, Colour(0x8a4a28));
    canvas.rounded(free.inset(3), 5).stroke(Paint(Colour(0xffd890, .5), Colour(0x000000, .3)), 1);
    for (double x : {free.x + 12, free.right() - 12})
        stud(canvas, x, free.midY(), 3.5, colourNamed("gold"));
    return {free.inset(24, 4)};
}

Room ribbon(Canvas& canvas, const Look& look, Box box, State) {
    Colour colour = look.has("dark ribbon") ? Colour(0x5a2a1c) : look.ground("red").darker(.1);
    // A box 100 wide gets ends of 13 and folds of 7.15; from 200 on they stay at 26 and 14.3.
    double end = std::min(26., box.w * .13), fold = end * .55;
    Box body{box.x + end, box.y + 2, box.w - 2 * end, box.h - 8};
    // Both tails are laid down before the body, lower and darker, so that they seem to run behind
    // it; they start a fold's width beneath it. Their middle point lies a fold further in, which
    // makes the notch.
    for (double side : {-1., 1.}) {
        double in = side < 0 ? body.x + fold : body.right() - fold, out = side < 0 ? box.x + 2 : box.right() - 2;
        canvas.polygon({{in, body.y + 8},
                        {out, body.y + 8},
                        {out - side * fold, body.midY() + 4},
                        {out, body.bottom() + 4},
                        {in, body.bottom() + 4}});
        canvas.stroke(Colour(0x140604), 2.5).fill(Paint(colour.darker(.3), colour.darker(.6)));
    }
    canvas.rounded(body, 4)
        .stroke(Colour(0x140604), 3)
        .fill({{0, colour.lighter(.2)}, {.5, colour}, {1, colour.darker(.4)}});
    for (double y : {body.y + 3.5, body.bottom() - 3.5}) {
        canvas.rounded({body.x + 3, y - 1, body.w - 6, 2}, 1).fill(colourNamed("gold"));
    }
    return {body.inset(end * .4 + 2, body.h * .14)};
}

Room cardFace(Canvas& canvas, const Look&, Box box, State) {
    Box free = rim(canvas, {Shape::Rounded, 12}, box, colourNamed("gold"), 5);
    parchment(canvas, {Shape::Rounded, 8}, free);
    canvas.rounded(free.inset(5), 6).stroke(Colour(0x8a5a20, .8), 1.5);
    return {free.inset(8, 14)};
}

Room cardBack(Canvas& canvas, const Look& look, Box box, State) {
    Box free = rim(canvas, {Shape::Rounded, 12}, box, colourNamed("gold"), 5);
    hollow(canvas, {Shape::Rounded, 8}, free, colourNamed("red").darker(.25));
    Colour gold = colourNamed("gold");
    canvas.rounded(free.inset(6), 6).stroke(gold.faded(.8), 1.5);
    for (double size : {.42, .36})
        canvas
            .polygon({{box.midX(), box.midY() - box.h * size},
                      {box.midX() + box.w * size, box.midY()},
                      {box.midX(), box.midY() + box.h * size},
                      {box.midX() - box.w * size, box.midY()}})
            .stroke(gold.faded(.6), 1.5);
    // Both sides are measured by the width, so the room is square even on a tall card.
    return {Box{box.midX() - box.w * .28, box.midY() - box.w * .28, box.w * .56, box.w * .56}};
}

Room woodStrip(Canvas& canvas, const Look& look, Box box, State state) {
    Box free = rim(canvas, {Shape::Rounded, 8}, box, look.rim(), 2);
    // Unlike the plates, wood gets lighter when it is down.
    wood(canvas, {Shape::Rounded, 6}, free, Colour(state == State::Down ? 0x9a6a40 : 0x6a4428));
    canvas.rounded(free.inset(1), 6).stroke(Paint(Colour(0xffd090, .4), Colour(0x000000, .4)), 1.2);
    return {};
}

Room runes(Canvas& canvas, const Look&, Box box, State) {
    // A box 240 wide gives a radius of 100 and leaves 20 on each side.
    runeCircle(canvas, box.midX(), box.midY(), box.w / 2.4, Colour(0x90d8ff)); // the rest is its glow
    return {};
}

// The phrases are parted by "|" and one of them is enough. The order matters where a description
// fits several rows: "option ring" must come before "dot", since such a ring may have a green dot,
// and "name plate" before "plate". A new row with a longer phrase belongs above the shorter one
// that it holds.
struct Known {
    const char* phrases;
    Ground ground;
};
// The first phrase that fits decides.
constexpr Known grounds[] = {
    {"name of the game", gameName},
    {"light spokes", spokes},
    {"circle of runes", runes},
    {"stripe", stripe},
    {"bracket line", bracketLine},
    {"option ring", optionRing},
    {"dot", dot},
    {"disc", disc},
    {"shadow|golden glow|half see-through", shade},
    {"square box", checkBox},
    {"quality frame|glowing gold frame", openFrame},
    {"item cell|round cell|night-blue cell|crystal socket|gem groove", cell},
    {"medallion|round emblem", medallion},
    {"enamel medal", enamelMedal},
    {"small bronze shield", bronzeShield},
    {"rune tile", runeTile},
    {"in a bronze frame|portrait frame", framedPicture},
    {"speech bubble pointing", bubble},
    {"card face", cardFace},
    {"card back", cardBack},
    {"walnut strip", woodStrip},
    {"field cell|slab", slab},
    {"stage card", stageCard},
    {"name plate", namePlate},
    {"ribbon|heading strip", ribbon},
    {"tab", tab},
    {"plate", metalPlate},
    {"round dark wood button|round bronze button|round green button|round stone button|small round wood button",
     roundButton},
    {"lacquer button|gold button", lacquerButton},
};

} // namespace

// The room that comes back tells where a picture may go on this ground. When no phrase fits,
// nothing is painted and the canvas is free, less what the description keeps for a name.
Room paintGround(Canvas& canvas, const Look& look, State state) {
    for (const Known& known : grounds)
        if (look.has(known.phrases))
            return known.ground(canvas, look, canvas.all(), state);
    return none(canvas, look, canvas.all(), state);
}

} // namespace art
