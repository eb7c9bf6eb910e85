/*
 * Builds a landscape from the back to the front. One painting, or two joined along the line where
 * they differ least, fills the upper part; a strip of ground with a soft, uneven edge is laid over
 * its foot, and a tint in soft light goes over the whole to bind them. Place says which parts are
 * used: a part without a painting is left out, and the others take up its room.
 */
#include "landscape.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace art {

namespace {

int channel(uint32_t p, int shift) { return int(p >> shift & 255); }

// The part, or as much of its middle as has this form.
Pixels painted(const Part& part, int width, int height, bool whole = false) {
    // A part is given in thousandths of its painting: an x of 250 is pixel 500 in one 2000 wide.
    Pixels painting = load(part.painting);
    Box from{part.x * painting.width / 1000, part.y * painting.height / 1000, part.w * painting.width / 1000,
             part.h * painting.height / 1000};
    if (!whole) {
        double form = double(width) / height;
        // At most one of the two differences is above zero, so either the sides or top and bottom
        // are trimmed. For a form of 2, a part of 800 by 300 loses 100 on the left and on the
        // right and nothing in height.
        from = from.inset(std::max(0., from.w - from.h * form) / 2, std::max(0., from.h - from.w / form) / 2);
    }
    Canvas canvas(width, height);
    canvas.stretch(cut(painting, int(from.x), int(from.y), int(from.w), int(from.h)), canvas.all(), part.mirrored);
    return canvas.pixels();
}

// Where the two differ least, from the top to the bottom of what they share.
std::vector<int> seam(const Pixels& left, const Pixels& right, int shared) {
    // Columns are counted from the start of the shared strip, which is the right end of one
    // picture and the left end of the other. Both need the same height, and the strip at least one
    // column.
    const int from = left.width - shared;
    auto differs = [&](int x, int y) {
        uint32_t a = left.at(from + x, y), b = right.at(x, y);
        int sum = 0;
        for (int shift : {0, 8, 16})
            sum += std::abs(channel(a, shift) - channel(b, shift));
        // Adds 0 in the middle and up to 20 at the sides, little beside a colour difference of up
        // to 765, so it decides mainly where the pictures are about equally alike.
        return sum + std::abs(2 * x - shared) * 20 / shared; // rather in the middle
    };
    std::vector<std::vector<int>> cost(left.height, std::vector<int>(shared));
    for (int y = 0; y < left.height; ++y)
        for (int x = 0; x < shared; ++x) {
            int before = 0;
            if (y)
                before =
                    *std::min_element(&cost[y - 1][std::max(0, x - 1)], &cost[y - 1][std::min(shared - 1, x + 1)] + 1);
            // The least sum of differences on a way from the top to this pixel, moving at most one
            // column a row. That limit keeps the seam unbroken.
            cost[y][x] = before + differs(x, y);
        }
    std::vector<int> line(left.height);
    // Goes back up from the cheapest end. In the last row the whole width is open, above it the
    // columns next to the one just chosen, the same three that the sums were made from.
    for (int y = left.height - 1, low = 0, high = shared - 1; y >= 0; --y) {
        auto& row = cost[y];
        line[y] = int(std::min_element(row.begin() + low, row.begin() + high + 1) - row.begin());
        low = std::max(0, line[y] - 1), high = std::min(shared - 1, line[y] + 1);
    }
    return line;
}

Pixels blurred(const Pixels& picture, int reach) {
    auto pass = [&](const Pixels& from, int dx, int dy) {
        Pixels out = from;
        for (int y = 0; y < from.height; ++y)
            for (int x = 0; x < from.width; ++x) {
                int sum[3] = {}, count = 0;
                // Takes every second pixel: a reach of 24 gives 25 samples. Places beyond the
                // border repeat the border pixel, so the count is the same everywhere.
                for (int i = -reach; i <= reach; i += 2, ++count)
                    for (int c = 0; c < 3; ++c)
                        sum[c] += channel(from.at(std::clamp(x + i * dx, 0, from.width - 1),
                                                  std::clamp(y + i * dy, 0, from.height - 1)),
                                          8 * c);
                out.at(x, y) = 0xff000000u | uint32_t(sum[2] / count) << 16 | uint32_t(sum[1] / count) << 8 |
                               uint32_t(sum[0] / count);
            }
        return out;
    };
    // Across and then down gives a square blur for 50 samples a pixel instead of 625.
    return pass(pass(picture, 1, 0), 0, 1);
}

// Light and colour pass over slowly, what is drawn changes along the seam.
Pixels joined(const Pixels& left, const Pixels& right, int shared) {
    const int from = left.width - shared;
    Pixels out{from + right.width, left.height, std::vector<uint32_t>(size_t(from + right.width) * left.height)};
    auto line = seam(left, right, shared);
    Pixels softLeft = blurred(cut(left, from, 0, shared, left.height), 24);
    Pixels softRight = blurred(cut(right, 0, 0, shared, left.height), 24);
    for (int y = 0; y < out.height; ++y)
        for (int x = 0; x < out.width; ++x) {
            int i = x - from;
            if (i < 0 || i >= shared) {
                out.at(x, y) = i < 0 ? left.at(x, y) : right.at(i, y);
                continue;
            }
            // Two speeds: slow runs over the whole strip, quick goes from 0 to 1 within 8 pixels
            // around the seam and is .5 on it.
            double slow = double(i) / shared, quick = std::clamp((i - line[y]) / 8. + .5, 0., 1.);
            uint32_t a = left.at(x, y), b = right.at(i, y), sa = softLeft.at(i, y), sb = softRight.at(i, y), p = 0xff;
            for (int shift : {16, 8, 0}) {
                double light = channel(sa, shift) * (1 - slow) + channel(sb, shift) * slow;
                // What the blur took away, the fine drawing, is mixed by the quick share. Mixing
                // it slowly would show both drawings through each other.
                double lines = (channel(a, shift) - channel(sa, shift)) * (1 - quick) +
                               (channel(b, shift) - channel(sb, shift)) * quick;
                // The sum can leave the range: light of 240 and detail of 30 make 270, cut to 255.
                // Three shifts carry the 0xff that p starts with up into the alpha byte.
                p = p << 8 | uint32_t(std::clamp(light + lines, 0., 255.));
            }
            out.at(x, y) = p;
        }
    return out;
}

// Its far edge is uneven, as grass and stones are.
void paintGround(Canvas& canvas, const Part& part, double horizon) {
    constexpr int soft = 14;
    Box all = canvas.all();
    Pixels ground = painted(part, int(all.w), int(all.h * (1 - horizon)), true);
    for (int x = 0; x < ground.width; ++x) {
        // The three waves add up to between -6 and 6 rows. Where they cancel out, the ground is
        // clear down to row 4, half there at 11 and full from 18.
        double edge = 3 * std::sin(x * .031) + 2 * std::sin(x * .083 + 1) + std::sin(x * .19);
        for (int y = 0; y < soft + 8; ++y) {
            double there = std::clamp((y - 4 - edge) / soft, 0., 1.);
            ground.at(x, y) = uint32_t(there * 255) << 24 | (ground.at(x, y) & 0xffffff);
        }
    }
    canvas.stretch(ground, {0, all.h - ground.height, all.w, double(ground.height)});
}

} // namespace

void paintLandscape(Canvas& canvas, const Place& place) {
    Box all = canvas.all();
    // The far part goes on .06 of the height below the horizon, where the ground begins, so that
    // the ground's soft edge has a painting behind it. Without ground it takes the full height.
    const double far = place.ground.painting ? place.horizon + .06 : 1;
    const int w = int(all.w), h = int(all.h * far);
    if (place.beside.painting) {
        // Each painting gets 66 percent of the width and the overlap is what that makes too much:
        // for 1000, two of 660 share 320.
        const int half = w * 66 / 100;
        canvas.stretch(joined(painted(place.far, half, h), painted(place.beside, half, h), 2 * half - w),
                       {0, 0, all.w, double(h)});
    } else
        canvas.stretch(painted(place.far, w, h), {0, 0, all.w, double(h)});
    if (place.ground.painting)
        paintGround(canvas, place.ground, place.horizon);
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_SOFT_LIGHT);
    canvas.rounded(all, 0).fill(Colour(place.light, std::min(1., place.strength * 2)));
    // The operator stays set on the context, so later shapes would be blended as light too if it
    // weren't put back.
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_OVER);
}

} // namespace art
