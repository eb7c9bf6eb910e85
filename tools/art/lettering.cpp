#include "lettering.h"

#include <algorithm>

namespace art {

Lettering lettering(Colour colour) {
    Lettering style;
    bool white = colour.r > .9 && colour.g > .9 && colour.b > .8;
    if (colour.r > .85 && colour.g > .6 && colour.b < .4)
        return style; // gold, as titles are
    style.paint = white ? Paint(Colour(0xffffff), Colour(0xe0d8c8))
                        : Paint({{0, colour.lighter(.65)}, {.5, colour.lighter(.15)}, {1, colour.darker(.12)}});
    style.outline = white ? Colour(0x2a1a10) : colour.darker(.82);
    return style;
}

Box write(Canvas& canvas, const std::string& words, Box box, const Lettering& style) {
    cairo_t* cairo = canvas.cairo();
    cairo_select_font_face(cairo, style.font, CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
    constexpr double probe = 100;
    cairo_set_font_size(cairo, probe);
    cairo_text_extents_t extents, tall;
    cairo_text_extents(cairo, words.c_str(), &extents);
    cairo_text_extents(cairo, "Hg", &tall);
    if (words.size() == 1)
        tall = extents;
    else if (words.find_first_of("gjpqyQ,") == words.npos)
        cairo_text_extents(cairo, "H", &tall);
    double room = 2 * style.edge * probe;
    double size =
        probe * std::min((box.w) / (extents.width + room + tall.height * style.slant), box.h / (tall.height + room));
    if (style.size)
        size = std::min(size, style.size);
    double scale = size / probe, w = extents.width * scale, h = tall.height * scale, edge = style.edge * size;

    double lean = h * style.slant;
    double x = box.x + edge + (box.w - w - lean - 2 * edge) * style.align - extents.x_bearing * scale;
    double y = box.midY() - h / 2 - tall.y_bearing * scale;
    canvas.save();
    cairo_matrix_t slanted;
    cairo_matrix_init(&slanted, 1, 0, -style.slant, 1, x, y);
    cairo_transform(cairo, &slanted);
    cairo_set_font_size(cairo, size);
    cairo_new_path(cairo);
    cairo_move_to(cairo, 0, 0);
    cairo_text_path(cairo, words.c_str());
    if (edge > 0) {
        cairo_save(cairo);
        cairo_translate(cairo, 0, edge * .35);
        canvas.stroke(style.outline.faded(style.outline.a * .5), edge * 2.2);
        cairo_restore(cairo);
        canvas.stroke(style.outline, edge * 2);
    }
    canvas.fill(style.paint);
    cairo_new_path(cairo);
    canvas.restore();
    return {x, box.midY() - h / 2, w, h};
}

} // namespace art
