/*
 * Paints a cut stone as flat shapes laid from the outside in: a dark outline, two rings of facets,
 * a bright table in the middle and, from grade 2 on, sparks. The rings take their corners from one
 * rule, so that they meet exactly. Each facet gets its tone from the way it faces, so the light
 * comes from one side on every stone.
 */
#include "gem.h"

#include <cmath>

namespace art {

namespace {

void glint(Canvas& canvas, double x, double y, double size) {
    canvas.glow(x, y, size * .8, Colour(0xffffff, .7));
    std::vector<std::pair<double, double>> star;
    // Every second point lies at 14 of 100 of the reach, which makes a star of four rays.
    for (int i = 0; i < 8; ++i) {
        double angle = M_PI * i / 4, reach = i % 2 ? size * .14 : size;
        star.push_back({x + reach * std::sin(angle), y - reach * std::cos(angle)});
    }
    canvas.polygon(star).fill(Colour(0xffffff));
}

} // namespace

void drawGem(Canvas& canvas, Box box, Colour colour, int grade) {
    const int sides = grade < 2 ? 6 : 8;
    // Half a step of turn puts a flat edge on top instead of a corner.
    const double size = .72 + .08 * grade, radius = box.shorter() / 2 * size, turn = M_PI / sides;
    auto corner = [&](int i, double reach) {
        double angle = 2 * M_PI * i / sides + turn;
        return std::pair{box.midX() + radius * reach * std::sin(angle), box.midY() - radius * reach * std::cos(angle)};
    };
    auto ring = [&](double reach) {
        std::vector<std::pair<double, double>> points;
        for (int i = 0; i < sides; ++i)
            points.push_back(corner(i, reach));
        return points;
    };

    canvas.polygon(ring(1)).stroke(Colour(0x14080c), std::max(2., radius * .12));
    constexpr double girdle = .78, table = .5;
    auto facet = [&](std::vector<std::pair<double, double>> points, double angle, double shine) {
        double light = std::cos(angle + .6); // from above, a little from the left
        Colour tone = light > 0 ? colour.lighter(shine * light) : colour.darker(-.6 * light);
        // The stroke in its own tone closes hairlines between neighbours.
        canvas.polygon(points).fill(tone).stroke(tone, .6);
    };
    for (int i = 0; i < sides; ++i) {
        double angle = 2 * M_PI * (i + .5) / sides + turn;
        facet({corner(i, 1), corner(i + 1, 1), corner(i + 1, girdle), corner(i, girdle)}, angle, .35);
        // Turned by .5 so that the inner facet catches the light differently from its outer
        // neighbour.
        facet({corner(i, girdle), corner(i + 1, girdle), corner(i + 1, table), corner(i, table)}, angle + .5, .6);
    }
    canvas.polygon(ring(table)).fill(Paint(colour.lighter(.75), colour.darker(.05)));
    canvas.polygon({corner(-1, table), corner(0, table), corner(1, table)}).fill(Colour(0xffffff, .35));
    if (grade > 1)
        glint(canvas, box.midX() - radius * .45, box.midY() - radius * .5, radius * .38);
    if (grade > 2)
        glint(canvas, box.midX() + radius * .55, box.midY() + radius * .4, radius * .26);
}

} // namespace art
