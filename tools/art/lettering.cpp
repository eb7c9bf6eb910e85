/*
 * Fits words into a box and paints them as outlined shapes. The words are traced once at a trial
 * size to measure them, the size that fits follows from that by proportion, and they are traced
 * again at that size to be stroked and filled. Tracing replaces some signs of the title font, so
 * measuring and painting both have to go through it.
 */
#include "lettering.h"

#include <algorithm>

namespace art {

Lettering lettering(Colour colour) {
    Lettering style;
    // The limits for blue keep white and gold apart. 0xe9b746, about .91, .72 and .27, counts as
    // gold and gets the default style.
    bool white = colour.r > .9 && colour.g > .9 && colour.b > .8;
    if (colour.r > .85 && colour.g > .6 && colour.b < .4)
        return style; // gold, as titles are
    style.paint = white ? Paint(Colour(0xffffff), Colour(0xe0d8c8))
                        : Paint({{0, colour.lighter(.65)}, {.5, colour.lighter(.15)}, {1, colour.darker(.12)}});
    style.outline = white ? Colour(0x2a1a10) : colour.darker(.82);
    return style;
}

namespace {

// The title font's own T reads as a C.
void traceT(cairo_t* cairo) {
    // In units of the height of an H, to the right and down from its top; 1 is the baseline.
    constexpr std::pair<double, double> outline[] = {{0, .3},    {.03, .09}, {.1, 0},    {.82, -.03},
                                                     {.76, .13}, {.5, .14},  {.5, .87},  {.59, 1},
                                                     {.25, 1},   {.33, .87}, {.33, .15}, {.14, .16}};
    double x, y;
    // Has to be read before the new sub path, after which there is no current point.
    cairo_get_current_point(cairo, &x, &y);
    cairo_text_extents_t tall;
    cairo_text_extents(cairo, "H", &tall);
    const double h = -tall.y_bearing;
    cairo_new_sub_path(cairo);
    for (auto [right, down] : outline)
        cairo_line_to(cairo, x + (right + .02) * h, y + (down - 1) * h);
    cairo_close_path(cairo);
    // Moves the pen on as a letter's own advance would, or the next piece would be set over the T.
    cairo_move_to(cairo, x + .82 * h, y);
}

// The outlines of the letters, from the current point on.
void trace(cairo_t* cairo, std::string words, const char* font) {
    if (font != titleFont)
        return cairo_text_path(cairo, words.c_str());
    std::ranges::replace(words, '0', 'O'); // its own has a stroke through it
    // "THE" is an empty piece, a T and "HE". Each piece starts where the pen was left, so they
    // join into one line.
    for (size_t at = 0; at < words.size();) {
        const size_t end = std::min(words.find('T', at), words.size());
        cairo_text_path(cairo, words.substr(at, end - at).c_str());
        if (end < words.size())
            traceT(cairo);
        at = end + 1;
    }
}

} // namespace

Box write(Canvas& canvas, const std::string& words, Box box, const Lettering& style) {
    cairo_t* cairo = canvas.cairo();
    cairo_select_font_face(cairo, style.font, CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
    constexpr double probe = 100;
    cairo_set_font_size(cairo, probe);
    cairo_new_path(cairo);
    cairo_move_to(cairo, 0, 0);
    trace(cairo, words, style.font);
    double left, right, top, bottom;
    cairo_path_extents(cairo, &left, &top, &right, &bottom);
    cairo_text_extents_t tall;
    cairo_text_extents(cairo, words.size() == 1 ? words.c_str() : "H", &tall);
    const double room = 2 * style.edge * probe, high = std::max(bottom - top, tall.height);
    // At the trial size, words 300 wide and 70 high with an edge of .12 need 324 by 94. A box of
    // 162 by 94 allows half the width and the full height, so the size is 50.
    double size = probe * std::min(box.w / (right - left + room + high * style.slant), box.h / (high + room));
    if (style.size)
        size = std::min(size, style.size);
    if (size < readable && style.font == titleFont) {
        Lettering plain = style;
        plain.font = smallFont;
        // Measures afresh, as the other font has other widths. It goes round once, since the font
        // is then no longer the title font.
        return write(canvas, words, box, plain);
    }
    double scale = size / probe, w = (right - left) * scale, h = tall.height * scale, edge = style.edge * size;

    double lean = h * style.slant;
    double x = box.x + edge + (box.w - w - lean - 2 * edge) * style.align - left * scale;
    double y = box.midY() - h / 2 - tall.y_bearing * scale; // the capitals in the middle, as far as the others fit
    // Lifts the words if their lowest part would leave the box; the top is checked last and wins
    // if both can't fit.
    y = std::max(std::min(y, box.bottom() - edge - bottom * scale), box.y + edge - top * scale);
    canvas.save();
    cairo_matrix_t slanted;
    // Heights above the baseline are negative, so a slant of .2 moves a point 20 up by 4 to the
    // right.
    cairo_matrix_init(&slanted, 1, 0, -style.slant, 1, x, y);
    cairo_transform(cairo, &slanted);
    cairo_set_font_size(cairo, size);
    cairo_new_path(cairo);
    cairo_move_to(cairo, 0, 0);
    trace(cairo, words, style.font);
    if (edge > 0) {
        cairo_save(cairo);
        cairo_translate(cairo, 0, edge * .35);
        canvas.stroke(style.outline.faded(style.outline.a * .5), edge * 2.2);
        cairo_restore(cairo);
        // Half of this line lies inside the letters and is covered by the fill, which leaves one
        // edge's width around them.
        canvas.stroke(style.outline, edge * 2);
    }
    canvas.fill(style.paint);
    // The path isn't part of what cairo saves and restores, so it has to be cleared by hand.
    cairo_new_path(cairo);
    canvas.restore();
    return {x, box.midY() - h / 2, w, h};
}

} // namespace art
