// Lights, arrows and marks that move: painted series of the package, or a drawn emblem set in motion.
#include "blows.h"
#include "cast.h"
#include "emblem.h"
#include "lettering.h"
#include "motion.h"
#include "wings.h"

#include <algorithm>
#include <cmath>
#include <functional>

namespace art {

namespace {

// Frames of one drawn loop; at .08 each they last .96.
constexpr int steps = 12;

bool isBanner(const Row& row) { return row.look.find("banner") != row.look.npos; } // the client enlarges it

// Halos are painted for a dark ground: what is black in them is nothing.
std::vector<Pixels> series(const std::string& patterns, const Row& row) {
    std::vector<Pixels> frames;
    for (const std::string& name : matching(patterns)) {
        Canvas canvas(row.width, row.height);
        Pixels picture = load(name);
        // A picture at most half as wide as the row is doubled first: for a row of 240, one of 100
        // is doubled and one of 130 is not.
        canvas.picture(picture.width * 2 <= row.width ? scaledTwice(picture) : picture, canvas.all());
        frames.push_back(canvas.pixels());
    }
    return frames;
}

// At size 1 the line runs 4 inside the edges; at size 0 it shrinks to an ellipse 4 wide and 4 high
// around the middle.
void ring(Canvas& canvas, Colour colour, double size, double strength) {
    Box all = canvas.all();
    Box line = all.inset(4 + (1 - size) * (all.w / 2 - 6), 4 + (1 - size) * (all.h / 2 - 6));
    // From wide and faint (9.5) to thin and bright (2), so that the sharp line lies on top of its
    // own glow.
    for (int i = 3; i >= 0; --i) {
        canvas.ellipse(line);
        canvas.stroke(colour.lighter(i ? .1 : .6).faded(strength * (i ? .22 : .95)), 2 + i * 2.5);
    }
}

// A standing disc of light that turns in itself.
void portal(Canvas& canvas, double turn) {
    Box all = canvas.all();
    canvas.save();
    cairo_translate(canvas.cairo(), all.midX(), all.midY());
    // From here on everything is drawn as a circle of half the height, which this stretches to the
    // canvas's proportions.
    cairo_scale(canvas.cairo(), all.w / all.h, 1);
    double radius = all.h / 2;
    canvas.glow(0, 0, radius, Colour(0x6040ff, .8));
    canvas.ellipse({-radius * .8, -radius * .8, radius * 1.6, radius * 1.6});
    canvas.fill(Paint(Colour(0x2a1a70, .95), Colour(0x0c0830, .95))).stroke(Colour(0xa8b8ff, .9), 4);
    constexpr int arms = 5, beads = 26;
    for (int arm = 0; arm < arms; ++arm)
        for (int i = 0; i < beads; ++i) {
            // A full turn moves the figure by one fifth of a circle, just the distance between two
            // arms, so the last frame leads back to the first. The last term bends each arm by
            // almost 4 radians from the middle to the rim.
            double part = double(i) / beads, angle = turn / arms + 2 * M_PI * arm / arms + part * 4;
            double reach = radius * .78 * part;
            canvas.glow(reach * std::cos(angle), reach * std::sin(angle), radius * (.05 + .1 * part),
                        Colour(0xc8d8ff).mixed(Colour(0x7a4cff), part).faded(.75));
        }
    canvas.glow(0, 0, radius * .3, Colour(0xffffff, .9));
    canvas.restore();
}

// A band of dark lacquer with an emblem and words, which comes and goes within a second.
void banner(Canvas& canvas, const Look& look, double part) {
    const Box band = canvas.all().inset(0, 2);
    const Colour dark(0x2a1206, .94), gold(0xf0c060);
    // Band, words and emblem are gathered in a group, so that they fade together as one picture.
    cairo_push_group(canvas.cairo());
    canvas.across(band, {{0, dark.faded(0)}, {.25, dark}, {.75, dark}, {1, dark.faded(0)}});
    for (double y : {band.y, band.bottom() - 2})
        canvas.across({band.x, y, band.w, 2}, {{0, gold.faded(0)}, {.5, gold}, {1, gold.faded(0)}});
    const double emblem = band.h * .8;
    // The words come first, because the emblem is placed by where they really lie. Their room is
    // moved right by half an emblem to keep the pair near the middle.
    const Box words = write(canvas, look.words, band.inset(band.w * .2, band.h * .14).moved(emblem / 2, 0));
    Emblems::draw(canvas, look, {words.x - emblem * 1.3, band.midY() - emblem / 2, emblem, emblem});
    cairo_pop_group_to_source(canvas.cairo());
    // Quick to come, slower to go: the twelve frames begin with .3, .8 and 1, stay at 1 up to the
    // tenth, and end with .67 and .33.
    cairo_paint_with_alpha(canvas.cairo(), std::clamp(std::min(.3 + 6 * part, 4 * (1 - part)), 0., 1.));
}

// Paints the twelve frames of a loop from a description. The first kind that fits in the chain
// below wins; a look that fits none is an emblem, whose movements can be combined. part stops at
// 11/12, so no frame is shown twice when the loop starts again.
std::vector<Pixels> drawn(const std::string& description, const Row& row) {
    Look look(description, row.path);
    std::vector<Pixels> frames;
    for (int i = 0; i < steps; ++i) {
        double turn = 2 * M_PI * i / steps, wave = std::sin(turn), part = double(i) / steps;
        // Banners are painted at double size, which effectOf makes up for with enlarged = .5; the
        // two must change together.
        const int sharpness = isBanner(row) ? 2 : 1;
        Canvas canvas(row.width * sharpness, row.height * sharpness);
        Box all = canvas.all(), emblem = all.inset(all.w * .1, all.h * .1);
        if (isBlow(look)) {
            drawBlow(canvas, look, part);
        } else if (isBanner(row)) {
            banner(canvas, look, part);
        } else if (look.has("widening ring")) {
            // Two rings half a loop apart: while one is wide and nearly gone, the other is still
            // in the middle of its way. Each is faintest just before it starts small again.
            ring(canvas, look.ground("green"), .25 + .7 * part, 1 - part);
            ring(canvas, look.ground("green"), .25 + .7 * std::fmod(part + .5, 1.), 1 - std::fmod(part + .5, 1.));
        } else if (look.has("pulsing ring")) {
            ring(canvas, look.ground("gold"), .86 + .06 * wave, .65 + .35 * wave);
        } else if (look.has("portal")) {
            portal(canvas, turn);
        } else if (look.has("feathered wings")) {
            drawWings(canvas, std::stoi(look.id()), wave);
        } else if (look.has("glitter")) {
            for (int star = 0; star < 7; ++star) {
                // The negative half of the sine is cut off, so each star is dark for half of the
                // loop, at its own time. The margin of reach keeps the glow within the canvas.
                double own = std::max(0., std::sin(turn + star * 1.7)), reach = std::min(all.h * .28, all.w * .16);
                double x = reach + (all.w - 2 * reach) * (star * 37 % 100) / 90.,
                       y = reach + (all.h - 2 * reach) * (star * 53 % 70) / 70.;
                canvas.glow(x, y, reach * own + .1, Colour(0xfff0b0, own));
            }
        } else {
            // The glow is painted before the emblem and stays in the middle, even when the emblem
            // moves.
            if (look.has("glowing"))
                canvas.glow(all.midX(), all.midY(), all.shorter() * (.42 + .06 * wave), Colour(0xffd060, .8));
            if (look.has("to and fro"))
                emblem = emblem.moved(all.w * .08 * wave, 0);
            if (look.has("up and down"))
                emblem = emblem.moved(0, all.h * .07 * wave);
            canvas.save();
            if (look.has("spinning")) {
                cairo_translate(canvas.cairo(), all.midX(), all.midY());
                // The loop turns the emblem by 144 degrees, 12 per frame, so a shape with five
                // equal points ends where it began. Turning about the middle needs the shifts
                // before and after.
                cairo_rotate(canvas.cairo(), turn / 5 * 2);
                cairo_translate(canvas.cairo(), -all.midX(), -all.midY());
                emblem = emblem.inset(all.w * .12);
            }
            Emblems::draw(canvas, look, emblem);
            canvas.restore();
        }
        frames.push_back(canvas.pixels());
    }
    return frames;
}

Pixels halved(const Pixels& picture) {
    Canvas canvas(picture.width / 2, picture.height / 2);
    canvas.stretch(picture, canvas.all());
    return canvas.pixels();
}

std::vector<Pixels> framesOf(const std::string& description, const Row& row) {
    Look look(description, row.path);
    // Blows are always drawn, without asking the table of emblems. Otherwise a source that starts
    // with "series " gives painted frames, one for each matching picture, and everything else is
    // drawn.
    const std::string* source = isBlow(look) ? nullptr : Emblems::sourceOf(look);
    if (source && source->starts_with("series "))
        return series(Emblems::oneOf(source->substr(7), look), row);
    return drawn(description, row);
}

} // namespace

Motion effectOf(const Row& row) {
    Motion motion;
    motion.anchorY = row.look.ends_with("over its place") ? 0 : .5;
    // "s6: a grey mark; s7: a gold one" tells section by section; otherwise all that clients ask for are the same.
    if (row.look.starts_with("s") && row.look.find(':') != std::string::npos) {
        // In the example above the first colon is at 2 and the semicolon at 15, which leaves "a
        // grey mark"; the next section starts at 17. The steps of two rely on one blank after each
        // colon and semicolon.
        for (size_t at = 0; at < row.look.size();) {
            size_t colon = row.look.find(':', at), end = std::min(row.look.find(';', at), row.look.size());
            motion.sections.push_back(
                {row.look.substr(at, colon - at), framesOf(row.look.substr(colon + 2, end - colon - 2), row), .08});
            at = end + 2;
        }
        return motion;
    }
    auto frames = framesOf(row.look, row);
    const bool isBlowing = isBlow(Look(row.look, row.path)), fillsScreen = row.width > 1000;
    if (isBlowing && fillsScreen) { // soft light needs few pixels, and there are many
        motion.enlarged = 2;
        // Halving the frames and enlarged = 2 belong together: the blow keeps its size on the
        // screen with a quarter of the pixels.
        for (Pixels& frame : frames)
            frame = halved(frame);
    }
    if (isBanner(row))
        motion.enlarged = .5;
    // The three sections share the same frames. Blows smaller than the screen run faster, .6 for
    // the whole instead of .96.
    for (const char* section : {"s1", "s5", "s6"})
        motion.sections.push_back({section, frames, isBlowing && !fillsScreen ? .05 : .08});
    return motion;
}

Motion previewOf(const Row& row) {
    Pixels portrait = trimmed(load(personOf(row.path).portrait));
    // Paints one frame of the portrait, standing on the lower edge: rise pushes it down, strength
    // fades it together with its glow, and breath changes its height, so that the head moves and
    // the feet stay.
    auto shown = [&](double rise, double strength, double breath) {
        Canvas canvas(row.width, row.height);
        Box all = canvas.all();
        canvas.glow(all.midX(), all.h * .5, all.h * .5, Colour(0x9fd0ff, .35 * strength));
        // The smaller scale wins, so a broad portrait is limited by the width and keeps its
        // proportions.
        double h = all.h * (.96 + breath), scale = std::min(h / portrait.height, all.w / portrait.width);
        double w = portrait.width * scale;
        h = portrait.height * scale;
        cairo_push_group(canvas.cairo());
        canvas.stretch(portrait, {all.midX() - w / 2, all.h - h + rise, w, h});
        cairo_pop_group_to_source(canvas.cairo());
        cairo_paint_with_alpha(canvas.cairo(), strength);
        return canvas.pixels();
    };
    std::vector<Pixels> enter, stand;
    // He comes up from 47 below to his place while growing opaque. The ninth frame has rise 0,
    // strength 1 and breath 0, the same as the first of the standing ones, so the change to s1
    // doesn't jump.
    for (int i = 0; i < 9; ++i)
        enter.push_back(shown(60 * std::pow(1 - (i + 1) / 9., 2), (i + 1) / 9., 0));
    for (int i = 0; i < 8; ++i)
        stand.push_back(shown(0, 1, .012 * std::sin(M_PI * i / 4.)));
    Motion motion;
    motion.sections = {{"s5", enter, .1, false, "s1"}, {"s1", stand, .22}};
    return motion;
}

} // namespace art
