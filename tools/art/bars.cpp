#include "paint.h"

#include <algorithm>

namespace art {

void paintBar(Canvas& canvas, const Look& look) {
    Box box = canvas.all();
    if (look.has("line")) {
        cairo_pattern_t* fade = cairo_pattern_create_linear(0, 0, box.w, 0);
        Colour metal = look.ground("bronze").lighter(.25);
        for (auto [at, alpha] : {std::pair{0., 0.}, {.25, .9}, {.75, .9}, {1., 0.}})
            cairo_pattern_add_color_stop_rgba(fade, at, metal.r, metal.g, metal.b, alpha);
        cairo_set_source(canvas.cairo(), fade);
        cairo_rectangle(canvas.cairo(), 0, box.h / 2 - 1, box.w, 2);
        cairo_fill(canvas.cairo());
        cairo_pattern_destroy(fade);
        return;
    }
    if (look.has("trough|holder|text field|plate")) {
        if (look.has("faded ends")) {
            cairo_pattern_t* fade = cairo_pattern_create_linear(0, 0, box.w, 0);
            for (auto [at, alpha] : {std::pair{0., 0.}, {.2, .72}, {.8, .72}, {1., 0.}})
                cairo_pattern_add_color_stop_rgba(fade, at, .07, .04, .02, alpha);
            cairo_set_source(canvas.cairo(), fade);
            cairo_paint(canvas.cairo());
            cairo_pattern_destroy(fade);
            return;
        }
        double thick = std::min(look.number("rim", 3, "thick"), box.h * .2);
        Shape shape{Shape::Rounded, std::min(box.h / 2, look.has("text field") ? 8. : 14.)};
        Box free = rim(canvas, shape, box, look.rim(), thick);
        if (look.has("parchment"))
            parchment(canvas, shape.inside(thick), free);
        else
            hollow(canvas, shape.inside(thick), free, Colour(0x2c1c14));
        return;
    }
    if (look.has("glowing")) {
        canvas.glow(box.midX(), box.midY(), box.w * .6, look.ground().lighter(.2));
        glass(canvas, {Shape::Rounded, 6}, box.inset(4, 3), look.ground().lighter(.15));
        return;
    }
    double clear = look.number(",", 0, "transparent");
    if (clear == 0)
        clear = look.has("7 transparent") ? 7 : 0;
    Box body = box.inset(look.has("on every side") ? clear : 0, clear);
    double round = body.h / 2;
    if (look.has("left end"))
        body.w += round + 4;
    if (look.has("right end"))
        body.x -= round + 4, body.w += round + 4;
    if (look.has("middle of"))
        body.x -= 40, body.w += 80;
    glass(canvas, {Shape::Rounded, std::min(round, 12.)}, body, look.ground());
}

} // namespace art
