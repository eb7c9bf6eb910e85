/*
 * Paints one sign of a number. A digit goes through write, while the point, the minus and the plus
 * are drawn as plain shapes that borrow outline and paint from the same lettering style.
 */
#include "lettering.h"
#include "paint.h"

namespace art {

void paintDigit(Canvas& canvas, const Look& look) {
    // Without a named sign the last character of the name is the digit, so the name must not be
    // empty.
    std::string sign = look.has("minus sign")  ? "-"
                       : look.has("plus sign") ? "+"
                                               : look.name.substr(look.name.size() - 1);
    Lettering style = lettering(look.ground("gold"));
    style.font = numberFont;
    style.edge = .1;
    if (look.has("gold edge"))
        style.outline = Colour(0x5a1a04);
    Box box = canvas.all().inset(.5);
    if (look.has("decimal point")) {
        double size = box.w * .55;
        Box point{box.midX() - size / 2, box.bottom() - size - 5, size, size};
        canvas.ellipse(point.inset(-2)).fill(style.outline);
        canvas.ellipse(point).fill(style.paint);
        return;
    }
    if (sign == "-" || sign == "+") {
        double thick = box.w * .26, side = box.w * .8;
        // Both bars of a plus go into one path, so the wider outline is filled whole before the
        // paint covers it.
        auto bars = [&](double grow) {
            cairo_new_path(canvas.cairo());
            auto bar = [&](double w, double h) {
                cairo_rectangle(canvas.cairo(), box.midX() - w / 2 - grow, box.midY() - h / 2 - grow, w + 2 * grow,
                                h + 2 * grow);
            };
            bar(side, thick);
            if (sign == "+")
                bar(thick, side);
        };
        bars(2);
        canvas.fill(style.outline);
        bars(0);
        canvas.fill(style.paint);
        return;
    }
    write(canvas, sign, box, style);
}

} // namespace art
