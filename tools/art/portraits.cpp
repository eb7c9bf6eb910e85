// People and beasts, cut from the package's portraits: faces, busts, whole figures.
#include "cast.h"
#include "emblem.h"
#include "paint.h"

#include <algorithm>
#include <stdexcept>

namespace art {

namespace {

// The square around the head: the first rows that are broader than a spear or a plume belong to it.
Box headOf(const Pixels& figure) {
    // A run of solid pixels counts as a head from a tenth of the width: in a figure 400 wide, a
    // spear of 12 pixels is passed over and a run of 40 is taken.
    int least = figure.width / 10;
    for (int y = 0; y < figure.height; ++y) {
        int from = 0, longest = 0, at = 0;
        // One step past the last column closes a run that reaches the right edge; x is tested
        // first, so no pixel is read there.
        for (int x = 0; x <= figure.width; ++x)
            if (x == figure.width || figure.at(x, y) >> 24 < 160) {
                if (x - from > longest)
                    longest = x - from, at = (from + x) / 2;
                from = x + 1;
            }
        if (longest >= least) {
            double side = std::min(figure.width, figure.height) * .5;
            // In 400 by 600 pixels the side is 200; a run around column 140 in row 50 gives a
            // square at 40, 34, a little above that row. Near an edge the clamp moves the square
            // inwards.
            return {std::clamp(at - side / 2, 0., figure.width - side), std::max(0., y - side * .08), side, side};
        }
    }
    // No row was broad enough. The square may then reach below a low picture, and cut makes that
    // part transparent.
    return {0, 0, double(figure.width), double(figure.width)};
}

// Without a frame, the cuts through a body would show: it fades out below, and at a side where much of it is cut.
Pixels faded(const Pixels& face) {
    Pixels out = face;
    const auto isThere = [&](int x, int y) { return face.at(x, y) >> 24 >= 40; };
    // The fade is measured from the lowest row with anything in it, so empty rows at the bottom
    // don't use it up.
    int end = 0;
    int atSide[2] = {0, 0};
    for (int y = 0; y < face.height; ++y) {
        for (int x = 0; x < face.width; ++x)
            end = isThere(x, y) ? y + 1 : end;
        atSide[0] += isThere(0, y);
        atSide[1] += isThere(face.width - 1, y);
    }
    const double below = face.height * .25, aside = face.width * .14;
    const auto share = [](double way, double fade) { return std::clamp(way / fade, 0., 1.); };
    for (int y = 0; y < face.height; ++y)
        for (int x = 0; x < face.width; ++x) {
            double left = share(end - y, below);
            // A side fades when more than an eighth of the rows touch it: of 160 rows, 20 leave it
            // alone and 21 fade it.
            if (atSide[0] * 8 > face.height)
                left *= share(x, aside);
            if (atSide[1] * 8 > face.height)
                left *= share(face.width - 1 - x, aside);
            uint32_t& pixel = out.at(x, y);
            // The colour isn't premultiplied, so lowering the alpha alone is enough.
            pixel = uint32_t((pixel >> 24) * left) << 24 | (pixel & 0xffffff);
        }
    return out;
}

} // namespace

void paintPortrait(Canvas& canvas, const Look& look) {
    Box box = canvas.all();
    std::string name, part;
    bool beast = false;
    if (look.has("hero|herald|speaker|boss|pet")) {
        const Person& person = personOf(look.name + ".png");
        name = person.portrait, part = person.face, beast = person.isBeast;
    } else {
        const std::string* source = Emblems::sourceOf(look);
        if (!source)
            throw std::runtime_error("no portrait for the words \"" + look.text + '"');
        auto names = matching(*source);
        name = names[look.pick(names.size())];
        size_t at = name.find('@');
        part = at == name.npos ? "" : name.substr(at);
        name = name.substr(0, at);
    }
    Pixels figure = load(name);
    Box head = part.empty() ? headOf(figure) : partOf(part);
    if (beast) { // whose head may be anywhere
        figure = trimmed(figure);
        double side = std::max(figure.width, figure.height);
        // A square of the longer side, resting on the beast's lowest row: 300 by 200 pixels give a
        // top of -100, and the rows above the picture stay transparent.
        head = {(figure.width - side) / 2, figure.height - side, side, side};
    } else if (look.has("bust")) {
        figure = trimmed(figure);
        head = {0, 0, double(figure.width), figure.width * box.h / box.w};
    } else if (look.has("waist up")) {
        double w = head.w * 1.6, h = w * box.h / box.w;
        head = {head.midX() - w / 2, head.y, w, h};
    }
    Pixels face = cut(figure, int(head.x), int(head.y), int(head.w), int(head.h));

    bool round = look.has("round silver rim|round gold rim");
    if (!round && !look.has("dark ground"))
        return canvas.picture(faded(face), box);
    Shape shape{round ? Shape::Round : Shape::Rounded, 8};
    double thick = round ? 5 : 4;
    Box free = rim(canvas, shape, box.inset(1), look.rim(), thick);
    hollow(canvas, shape.inside(thick), free, Colour(0x4a3a30));
    canvas.save();
    shape.inside(thick).trace(canvas, free);
    canvas.clip();
    canvas.glow(free.midX(), free.midY(), free.w * .65, Colour(0xb08860, .5));
    canvas.cover(face, free, 0);
    // The clip is still on, so only the inner half of this stroke shows, as a shadow along the
    // rim.
    shape.inside(thick).trace(canvas, free);
    canvas.stroke(Colour(0x000000, .45), 3);
    canvas.restore();
}

} // namespace art
