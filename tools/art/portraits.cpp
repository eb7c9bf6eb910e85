// People and beasts, cut from the package's portraits: faces, busts, whole figures.
#include "cast.h"
#include "emblem.h"
#include "paint.h"

#include <algorithm>

namespace art {

namespace {

// The square around the head: the first rows that are broader than a spear or a plume belong to it.
Box headOf(const Pixels& figure) {
    int least = figure.width / 9;
    for (int y = 0; y < figure.height; ++y) {
        int from = 0, longest = 0, at = 0;
        for (int x = 0; x <= figure.width; ++x)
            if (x == figure.width || figure.at(x, y) >> 24 < 160) {
                if (x - from > longest)
                    longest = x - from, at = (from + x) / 2;
                from = x + 1;
            }
        if (longest >= least) {
            double side = std::min(figure.width, figure.height) * .56;
            return {std::clamp(at - side / 2, 0., figure.width - side), std::max(0., y - side * .08), side, side};
        }
    }
    return {0, 0, double(figure.width), double(figure.width)};
}

} // namespace

void paintPortrait(Canvas& canvas, const Look& look) {
    Box box = canvas.all();
    std::string name;
    if (look.has("hero|speaker")) {
        name = personOf(look.name + ".png").portrait;
    } else {
        const std::string* source = Emblems::sourceOf(look);
        auto names = matching(source ? *source : "portraits/monsters/*.png");
        name = names[look.pick(names.size())];
    }
    bool part = name.find('@') != name.npos;
    Pixels figure = picked(name);
    Pixels face = figure;
    if (!part && look.has("head and shoulders|face|round silver rim")) {
        Box head = headOf(figure);
        face = cut(figure, head.x, head.y, head.w, head.h);
    } else if (!part && look.has("waist up|bust")) {
        Box head = headOf(figure);
        double w = std::min(head.w * (look.has("bust") ? 1.45 : 1.6), double(figure.width));
        double h = w * box.h / box.w;
        face = cut(figure, std::clamp(head.midX() - w / 2, 0., figure.width - w), head.y, w, h);
    }

    if (look.has("dark ground|round silver rim")) {
        bool round = look.has("round silver rim");
        Shape shape{round ? Shape::Round : Shape::Rounded, 8};
        double thick = round ? 6 : 4;
        Box free = rim(canvas, shape, box.inset(1), look.rim(), thick);
        hollow(canvas, shape.inside(thick), free, Colour(0x4a3a30));
        canvas.save();
        shape.inside(thick).trace(canvas, free);
        canvas.clip();
        canvas.glow(free.midX(), free.midY(), free.w * .65, Colour(0xb08860, .5));
        canvas.cover(face, free, 0);
        shape.inside(thick).trace(canvas, free);
        canvas.stroke(Colour(0x000000, .45), 3);
        canvas.restore();
    } else {
        canvas.picture(face, box);
    }
}

} // namespace art
