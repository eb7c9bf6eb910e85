// The picture that is being drawn, over Cairo. The origin is the upper left, y grows downwards.
#pragma once

#include "pixels.h"

#include <cairo/cairo.h>

#include <initializer_list>
#include <string>
#include <utility>

namespace art {

struct Colour {
    double r = 0, g = 0, b = 0, a = 1;

    Colour() = default;
    Colour(uint32_t rgb, double alpha = 1)
        : r((rgb >> 16 & 255) / 255.)
        , g((rgb >> 8 & 255) / 255.)
        , b((rgb & 255) / 255.)
        , a(alpha) {}
    Colour mixed(Colour other, double share) const;
    Colour lighter(double share) const; // as more light makes it: first brighter, then paler
    Colour darker(double share) const { return mixed(Colour(0x000000, a), share); }
    Colour faded(double alpha) const;
};

struct Box {
    double x = 0, y = 0, w = 0, h = 0;

    Box inset(double by) const { return {x + by, y + by, w - 2 * by, h - 2 * by}; }
    Box inset(double dx, double dy) const { return {x + dx, y + dy, w - 2 * dx, h - 2 * dy}; }
    Box moved(double dx, double dy) const { return {x + dx, y + dy, w, h}; }
    double midX() const { return x + w / 2; }
    double midY() const { return y + h / 2; }
    double right() const { return x + w; }
    double bottom() const { return y + h; }
    double shorter() const { return w < h ? w : h; }
    Box square() const; // the largest one in its middle
};

// What a path is painted with: one colour, or a ramp from the top of the box to its bottom.
struct Paint {
    Paint(Colour one)
        : stops{{0, one}} {}
    Paint(uint32_t rgb)
        : Paint(Colour(rgb)) {}
    Paint(Colour top, Colour bottom)
        : stops{{0, top}, {1, bottom}} {}
    Paint(std::initializer_list<std::pair<double, Colour>> ramp)
        : stops(ramp) {}
    std::vector<std::pair<double, Colour>> stops;
};

class Canvas {
  public:
    Canvas(int width, int height);
    ~Canvas();
    Canvas(const Canvas&) = delete;
    Canvas& operator=(const Canvas&) = delete;

    Box all() const { return {0, 0, double(width_), double(height_)}; }
    cairo_t* cairo() { return cairo_; }

    // Paths; what follows them paints the path and keeps it, until the next path begins.
    Canvas& rounded(Box box, double radius);
    Canvas& tabbed(Box box, double radius); // round corners only at the top
    Canvas& ellipse(Box box);
    Canvas& shield(Box box);
    Canvas& polygon(const std::vector<std::pair<double, double>>& points);
    Canvas& fill(const Paint& paint);
    Canvas& stroke(const Paint& paint, double width);
    Canvas& clip(); // until restore()
    void save() { cairo_save(cairo_); }
    void restore() { cairo_restore(cairo_); }

    void across(Box box, std::initializer_list<std::pair<double, Colour>> ramp); // from the left to the right
    void glow(double x, double y, double radius, Colour colour);                 // fades out towards its edge
    void glow(Box box, Colour colour);
    void picture(const Pixels& picture, Box box, double alpha = 1);  // as large as fits, in the middle
    void cover(const Pixels& picture, Box box, double upwards = .5); // fills the box, the rest is cut
    void stretch(const Pixels& picture, Box box, bool mirrored = false);

    Pixels pixels() const;

  private:
    void source(const Paint& paint);

    int width_, height_;
    cairo_surface_t* surface_;
    cairo_t* cairo_;
};

} // namespace art
