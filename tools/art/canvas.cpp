/*
 * Draws onto an ARGB32 Cairo surface that the canvas owns. The path methods start a new path and
 * return the canvas, while fill, stroke and clip keep that path, so calls can be chained on one
 * shape. Colours pass through source(), which measures the current path, so the shape has to come
 * before the paint. Pictures have their colours multiplied by alpha on the way in, as Cairo
 * expects, and pixels() divides them out again.
 */
#include "canvas.h"

#include <algorithm>
#include <cmath>

namespace art {

Colour Colour::mixed(Colour other, double share) const {
    Colour out;
    out.r = r + (other.r - r) * share;
    out.g = g + (other.g - g) * share;
    out.b = b + (other.b - b) * share;
    out.a = a + (other.a - a) * share;
    return out;
}

// Scales the channels up to the limit of 1, then mixes in white by .45 of the share. With a share
// of .2, a channel of .5 becomes .6, then .6 + .4 * .09 = .636. White is given this colour's
// alpha, so the alpha stays as it was.
Colour Colour::lighter(double share) const {
    Colour out = *this;
    for (double* part : {&out.r, &out.g, &out.b})
        *part = std::min(1., *part * (1 + share));
    return out.mixed(Colour(0xffffff, a), share * .45);
}

Colour Colour::faded(double alpha) const {
    Colour out = *this;
    out.a = alpha;
    return out;
}

Box Box::square() const {
    double side = shorter();
    return {midX() - side / 2, midY() - side / 2, side, side};
}

Canvas::Canvas(int width, int height)
    : width_(width)
    , height_(height)
    , surface_(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height))
    , cairo_(cairo_create(surface_)) {
    cairo_set_line_join(cairo_, CAIRO_LINE_JOIN_ROUND);
    cairo_set_line_cap(cairo_, CAIRO_LINE_CAP_ROUND);
}

Canvas::~Canvas() {
    // Both handles were made by the constructor and copying is deleted, so they are released once.
    cairo_destroy(cairo_);
    cairo_surface_destroy(surface_);
}

Canvas& Canvas::rounded(Box box, double radius) {
    // Half the shorter side is the limit, so a larger radius gives round ends and 0 gives a plain
    // rectangle. A box with a negative side would put the bounds of std::clamp in the wrong order.
    double r = std::clamp(radius, 0., box.shorter() / 2);
    cairo_new_path(cairo_);
    // Cairo joins an arc to the current point with a line, so the straight sides need no calls of
    // their own.
    cairo_arc(cairo_, box.right() - r, box.y + r, r, -M_PI / 2, 0);
    cairo_arc(cairo_, box.right() - r, box.bottom() - r, r, 0, M_PI / 2);
    cairo_arc(cairo_, box.x + r, box.bottom() - r, r, M_PI / 2, M_PI);
    cairo_arc(cairo_, box.x + r, box.y + r, r, M_PI, 1.5 * M_PI);
    cairo_close_path(cairo_);
    return *this;
}

// The radius isn't limited here: the caller keeps it within half the width, or the two arcs cross.
Canvas& Canvas::tabbed(Box box, double r) {
    cairo_new_path(cairo_);
    cairo_move_to(cairo_, box.x, box.bottom());
    cairo_arc(cairo_, box.x + r, box.y + r, r, M_PI, 1.5 * M_PI);
    cairo_arc(cairo_, box.right() - r, box.y + r, r, -M_PI / 2, 0);
    cairo_line_to(cairo_, box.right(), box.bottom());
    cairo_close_path(cairo_);
    return *this;
}

Canvas& Canvas::ellipse(Box box) {
    cairo_new_path(cairo_);
    // Scaling by 0 would put the Cairo context into a lasting error state, so an empty box leaves
    // an empty path.
    if (box.w <= 0 || box.h <= 0)
        return *this;
    cairo_save(cairo_);
    cairo_translate(cairo_, box.midX(), box.midY());
    cairo_scale(cairo_, box.w / 2, box.h / 2);
    cairo_arc(cairo_, 0, 0, 1, 0, 2 * M_PI);
    // The path keeps its shape when the scale is undone, and a later stroke gets a line of even
    // width instead of a squeezed one.
    cairo_restore(cairo_);
    return *this;
}

// The curves run clockwise from the upper left corner, at fractions of the box. The corners lie 7%
// below the top of the middle, and the left side mirrors the right one.
Canvas& Canvas::shield(Box b) {
    auto x = [&](double part) { return b.x + b.w * part; };
    auto y = [&](double part) { return b.y + b.h * part; };
    constexpr double shoulder = .07;
    cairo_new_path(cairo_);
    cairo_move_to(cairo_, b.x, y(shoulder));
    cairo_curve_to(cairo_, x(.3), y(shoulder), x(.42), b.y, b.midX(), b.y);
    cairo_curve_to(cairo_, x(.58), b.y, x(.7), y(shoulder), b.right(), y(shoulder));
    cairo_curve_to(cairo_, b.right(), y(.62), x(.86), y(.84), b.midX(), b.bottom());
    cairo_curve_to(cairo_, x(.14), y(.84), b.x, y(.62), b.x, y(shoulder));
    cairo_close_path(cairo_);
    return *this;
}

Canvas& Canvas::polygon(const std::vector<std::pair<double, double>>& points) {
    cairo_new_path(cairo_);
    // With no current point, the first line_to acts as a move_to.
    for (auto [x, y] : points)
        cairo_line_to(cairo_, x, y);
    cairo_close_path(cairo_);
    return *this;
}

void Canvas::source(const Paint& paint) {
    if (paint.stops.size() == 1) {
        Colour c = paint.stops[0].second;
        cairo_set_source_rgba(cairo_, c.r, c.g, c.b, c.a);
        return;
    }
    double x0, y0, x1, y1;
    // The ramp spans the extents of the path, not of the box it was made from, and line width
    // doesn't count.
    cairo_path_extents(cairo_, &x0, &y0, &x1, &y1);
    cairo_pattern_t* ramp = cairo_pattern_create_linear(0, y0, 0, y1);
    for (auto& [at, c] : paint.stops)
        cairo_pattern_add_color_stop_rgba(ramp, at, c.r, c.g, c.b, c.a);
    // The context takes its own reference to the ramp, so ours can go at once.
    cairo_set_source(cairo_, ramp);
    cairo_pattern_destroy(ramp);
}

Canvas& Canvas::fill(const Paint& paint) {
    source(paint);
    cairo_fill_preserve(cairo_);
    return *this;
}

Canvas& Canvas::stroke(const Paint& paint, double width) {
    source(paint);
    cairo_set_line_width(cairo_, width);
    cairo_stroke_preserve(cairo_);
    return *this;
}

Canvas& Canvas::clip() {
    cairo_clip_preserve(cairo_);
    return *this;
}

// Replaces the current path and leaves none behind, so nothing can be chained to it.
void Canvas::across(Box box, std::initializer_list<std::pair<double, Colour>> ramp) {
    cairo_pattern_t* pattern = cairo_pattern_create_linear(box.x, 0, box.right(), 0);
    for (auto& [at, c] : ramp)
        cairo_pattern_add_color_stop_rgba(pattern, at, c.r, c.g, c.b, c.a);
    cairo_set_source(cairo_, pattern);
    cairo_pattern_destroy(pattern);
    cairo_new_path(cairo_);
    cairo_rectangle(cairo_, box.x, box.y, box.w, box.h);
    cairo_fill(cairo_);
}

void Canvas::glow(double x, double y, double radius, Colour colour) {
    cairo_pattern_t* spot = cairo_pattern_create_radial(x, y, 0, x, y, radius);
    for (double at : {0., .25, .5, .75, 1.}) {
        // The square makes the light drop quickly and end softly: halfway out a quarter of the
        // alpha is left.
        double strength = (1 - at) * (1 - at);
        cairo_pattern_add_color_stop_rgba(spot, at, colour.r, colour.g, colour.b, colour.a * strength);
    }
    cairo_set_source(cairo_, spot);
    // This paints the whole clip region, but beyond the radius the last stop goes on, which is
    // fully transparent.
    cairo_paint(cairo_);
    cairo_pattern_destroy(spot);
}

void Canvas::glow(Box box, Colour colour) {
    save();
    cairo_translate(cairo_, box.midX(), box.midY());
    // A box of 100 by 50 gets a circle of radius 50, squeezed by .5 to a height of 50.
    cairo_scale(cairo_, 1, box.h / box.w);
    glow(0, 0, box.w / 2, colour);
    restore();
}

void Canvas::picture(const Pixels& picture, Box box, double alpha) {
    double scale = std::min(box.w / picture.width, box.h / picture.height);
    double w = picture.width * scale, h = picture.height * scale;
    // stretch() takes no alpha, so a paler picture is first drawn into a group, which is then
    // painted as one.
    if (alpha < 1)
        cairo_push_group(cairo_);
    stretch(picture, {box.midX() - w / 2, box.midY() - h / 2, w, h});
    if (alpha < 1) {
        cairo_pop_group_to_source(cairo_);
        cairo_paint_with_alpha(cairo_, alpha);
    }
}

void Canvas::cover(const Pixels& picture, Box box, double upwards) {
    double scale = std::max(box.w / picture.width, box.h / picture.height);
    double w = picture.width * scale, h = picture.height * scale;
    save();
    cairo_rectangle(cairo_, box.x, box.y, box.w, box.h);
    cairo_clip(cairo_);
    // The surplus height is negative or 0 and is shared out by upwards: 0 shows the top of the
    // picture, 1 its bottom. With a box 100 high and a picture scaled to 300, .5 starts it 100
    // above the box.
    stretch(picture, {box.midX() - w / 2, box.y + (box.h - h) * upwards, w, h});
    restore();
}

void Canvas::stretch(const Pixels& picture, Box box, bool mirrored) {
    cairo_surface_t* image = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, picture.width, picture.height);
    auto* data = reinterpret_cast<uint32_t*>(cairo_image_surface_get_data(image));
    // Cairo may pad its rows, so they are stepped by its stride, here in pixels, and not by the
    // width.
    int stride = cairo_image_surface_get_stride(image) / 4;
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x) {
            uint32_t p = picture.at(x, y), a = p >> 24;
            // ARGB32 wants colours multiplied by alpha: 0x80ffffff is stored as 0x80808080.
            data[y * stride + x] =
                a << 24 | (p >> 16 & 255) * a / 255 << 16 | (p >> 8 & 255) * a / 255 << 8 | (p & 255) * a / 255;
        }
    // Cairo has to be told of pixels that were written behind its back.
    cairo_surface_mark_dirty(image);
    save();
    // A mirrored picture starts at the right edge and runs leftwards through the negative scale.
    cairo_translate(cairo_, mirrored ? box.right() : box.x, box.y);
    cairo_scale(cairo_, (mirrored ? -1 : 1) * box.w / picture.width, box.h / picture.height);
    cairo_set_source_surface(cairo_, image, 0, 0);
    cairo_pattern_set_filter(cairo_get_source(cairo_), CAIRO_FILTER_BEST);
    cairo_paint(cairo_);
    restore();
    cairo_surface_destroy(image);
}

Pixels Canvas::pixels() const {
    // Drawing that is still pending must reach the memory before it is read.
    cairo_surface_flush(surface_);
    auto* data = reinterpret_cast<uint32_t*>(cairo_image_surface_get_data(surface_));
    int stride = cairo_image_surface_get_stride(surface_) / 4;
    Pixels out{width_, height_, std::vector<uint32_t>(size_t(width_) * height_)};
    for (int y = 0; y < height_; ++y)
        for (int x = 0; x < width_; ++x) {
            uint32_t p = data[y * stride + x], a = p >> 24;
            // Undoes the multiplication, rounded to the nearest: 128 at alpha 128 becomes 255
            // again. Alpha 0 has no colour to recover and would divide by 0.
            auto plain = [&](uint32_t c) { return a ? std::min(255u, (c * 255 + a / 2) / a) : 0; };
            out.at(x, y) = a << 24 | plain(p >> 16 & 255) << 16 | plain(p >> 8 & 255) << 8 | plain(p & 255);
        }
    return out;
}

} // namespace art
