#include "blows.h"

#include <algorithm>
#include <cmath>
#include <random>

namespace art {

namespace {

double fading(double part, double from) { return part < from ? 1 : std::max(0., 1 - (part - from) / (1 - from)); }

void star(Canvas& canvas, double x, double y, double size, Colour colour, double turn = 0, int points = 5) {
    std::vector<std::pair<double, double>> corners;
    for (int i = 0; i < 2 * points; ++i) {
        double angle = turn + M_PI * i / points - M_PI / 2, reach = i % 2 ? size * .42 : size;
        corners.push_back({x + reach * std::cos(angle), y + reach * std::sin(angle)});
    }
    canvas.polygon(corners).stroke(Colour(0x402000, colour.a), 2).fill(Paint(colour.lighter(.5), colour));
}

// A blade's light, from the upper left to the lower right.
void stroke(Canvas& canvas, const Look& look, Box box, double part) {
    Colour colour = look.ground("gold");
    double swept = std::min(1., part * 2.4), left = fading(part, .4), radius = box.w * .62;
    double x = box.midX() - box.w * .3, y = box.midY() + box.h * .22;
    auto crescent = [&](double thick) {
        constexpr int steps = 26;
        std::vector<std::pair<double, double>> points;
        for (int way : {1, -1})
            for (int i = 0; i <= steps; ++i) {
                double at = double(way > 0 ? i : steps - i) / steps * swept, angle = -1.75 + 2.0 * at;
                double reach = radius - (way > 0 ? 0 : thick * std::sin(M_PI * at / swept * .96 + .06));
                points.push_back({x + reach * std::cos(angle), y + reach * std::sin(angle)});
            }
        canvas.polygon(points);
    };
    for (int i = 3; i >= 1; --i) {
        crescent(box.w * (.1 + .05 * i));
        canvas.stroke(colour.faded(.16 * left), 5. * i);
    }
    crescent(box.w * .17);
    canvas.fill(Paint(Colour(0xffffff, left), colour.lighter(.4).faded(left)));
}

void sparks(Canvas& canvas, Box box, Colour colour, double part, int count, unsigned seed) {
    std::mt19937 random(seed);
    for (int i = 0; i < count; ++i) {
        double angle = 2 * M_PI * i / count + random() % 100 / 160., speed = .55 + random() % 45 / 100.;
        double far = box.w * .46 * speed * (1 - std::pow(1 - part, 2)), size = box.w * .05 * (1.3 - part);
        double x = box.midX() + far * std::cos(angle),
               y = box.midY() + far * std::sin(angle) + box.h * .12 * part * part;
        canvas.glow(x, y, size * 3, colour.faded(.7 * fading(part, .3)));
        canvas.glow(x, y, size * 1.3, Colour(0xffffff, fading(part, .3)));
    }
}

void impact(Canvas& canvas, Box box, Colour colour, double part) {
    double size = box.w * .48 * (.55 + .45 * part), left = fading(part, .25);
    canvas.glow(box.midX(), box.midY(), size, colour.faded(.75 * left));
    std::vector<std::pair<double, double>> spikes;
    constexpr int count = 11;
    for (int i = 0; i < 2 * count; ++i) {
        double angle = M_PI * i / count, reach = i % 2 ? size * .2 : size * (i % 4 ? .95 : .62);
        spikes.push_back({box.midX() + reach * std::cos(angle), box.midY() + reach * std::sin(angle)});
    }
    canvas.polygon(spikes).fill(Colour(0xfffbe0, .92 * left));
    canvas.glow(box.midX(), box.midY(), size * .45, Colour(0xffffff, left));
}

void bolt(Canvas& canvas, Box box, double part) {
    std::mt19937 random(unsigned(part * 4) * 7 + 3);
    double left = fading(part, .55), x = box.midX(), y = 0;
    std::vector<std::pair<double, double>> way{{x + box.w * .12, 0}};
    while (y < box.h * .86) {
        y += box.h * (.08 + random() % 8 / 100.);
        way.push_back({x + box.w * (double(random() % 28) - 14) / 100, y});
    }
    way.back().first = x;
    cairo_t* cairo = canvas.cairo();
    auto line = [&](Colour colour, double width) {
        cairo_new_path(cairo);
        for (auto [px, py] : way)
            cairo_line_to(cairo, px, py);
        cairo_set_line_join(cairo, CAIRO_LINE_JOIN_ROUND);
        canvas.stroke(colour, width);
    };
    canvas.glow(x, way.back().second, box.w * .4, Colour(0x60b0ff, .8 * left));
    line(Colour(0x3a8cff, .3 * left), box.w * .12);
    line(Colour(0x7ac4ff, .75 * left), box.w * .055);
    line(Colour(0xffffff, left), box.w * .024);
}

// Arrows that come down on the fighter from the left.
void arrows(Canvas& canvas, Box box, double part) {
    constexpr int count = 6;
    for (int i = 0; i < count; ++i) {
        double own = part * 1.9 - i * .15;
        if (own <= 0 || own > 1.25)
            continue;
        double along = std::min(own, .8), left = own > .8 ? 1 - (own - .8) / .45 : 1;
        double x = box.w * (.02 + .1 * i) + box.w * .42 * along,
               y = box.h * (1.0 * along - .05) - (i % 3) * box.h * .05;
        canvas.save();
        cairo_translate(canvas.cairo(), x, y);
        cairo_rotate(canvas.cairo(), 1.15);
        double length = box.w * .26;
        canvas.across({-length * 2, -2.5, length * 2, 5}, {{0, Colour(0xffe0a0, 0)}, {1, Colour(0xffe0a0, .6 * left)}});
        canvas.rounded({-length, -2, length, 4}, 1).fill(Colour(0x8a5a28, left));
        canvas.polygon({{12, 0}, {-3, -6}, {-3, 6}}).stroke(Colour(0x202020, left), 1.5).fill(Colour(0xe8eef4, left));
        canvas.polygon({{-length, 0}, {-length - 9, -7}, {-length + 6, -2}}).fill(Colour(0xd03020, left));
        canvas.polygon({{-length, 0}, {-length - 9, 7}, {-length + 6, 2}}).fill(Colour(0xd03020, left));
        canvas.restore();
        if (own > .8)
            canvas.glow(x + box.w * .02, y + box.h * .04, box.w * .12, Colour(0xffd070, left));
    }
}

void floorRing(Canvas& canvas, Box box, Colour colour, double y, double size, double strength) {
    for (int i = 3; i >= 0; --i) {
        canvas.ellipse({box.midX() - size / 2, y - size * .15, size, size * .3});
        canvas.stroke(colour.lighter(i ? .1 : .6).faded(strength * (i ? .2 : .95)), 2 + i * 3.);
    }
}

// Motes that rise over a ring of light.
void rising(Canvas& canvas, Box box, Colour colour, double part, bool isEndless) {
    double left = isEndless ? 1 : fading(part, .6), ground = box.h * (isEndless ? .68 : .86);
    floorRing(canvas, box, colour, ground, box.w * (isEndless ? .8 : .45 + .45 * part), .8 * left);
    std::mt19937 random(9);
    for (int i = 0; i < 26; ++i) {
        double own = std::fmod(part + random() % 100 / 100., 1.), x = box.w * (.16 + random() % 68 / 100.);
        double y = ground - own * box.h * .62, size = box.w * (.022 + random() % 3 / 100.) * std::sin(M_PI * own);
        canvas.glow(x, y, size * 3 + .1, colour.faded(.75 * left));
        canvas.glow(x, y, size + .1, Colour(0xffffff, left));
    }
}

// Flames about whoever has the courage for his great skill.
void aura(Canvas& canvas, Box box, double part) {
    double ground = box.h - 58;
    floorRing(canvas, box, Colour(0xffa020), ground, box.w * (.82 + .04 * std::sin(2 * M_PI * part)), .9);
    for (int i = 0; i < 34; ++i) {
        double own = std::fmod(part + i * .29, 1.), x = box.midX() + box.w * .4 * std::cos(i * 2.4);
        double y = ground - box.w * .05 * std::sin(i * 2.4) - own * box.h * .5, size = box.w * .17 * (1 - own * .7);
        canvas.save();
        cairo_translate(canvas.cairo(), x, y);
        cairo_scale(canvas.cairo(), .7, 1.7);
        canvas.glow(0, 0, size, Colour(0xffc040).mixed(Colour(0xff4010), own).faded(.75 * std::sin(M_PI * own)));
        canvas.restore();
    }
}

void circlingStars(Canvas& canvas, Box box, double part) {
    for (bool isBehind : {true, false})
        for (int i = 0; i < 4; ++i) {
            double angle = 2 * M_PI * (part + i / 4.), depth = std::sin(angle);
            if ((depth < 0) == isBehind)
                star(canvas, box.midX() + box.w * .24 * std::cos(angle), box.h * .15 + box.h * .045 * depth,
                     box.w * (.06 + .015 * depth), Colour(0xffd030), angle);
        }
}

// A beast's power falls on the whole other side: drawn for the screen's right half, also that of a long phone.
void storm(Canvas& canvas, const Look& look, double part) {
    constexpr uint32_t colours[] = {0xff6a18, 0x38a0ff, 0x58e070, 0xb060ff}; // of the four kinds, three stages each
    int id = std::atoi(look.id().c_str());
    Colour colour(colours[id < 177 ? 3 : (id - 177) / 3 % 4]);
    Box all = canvas.all();
    constexpr std::pair<double, double> spots[] = {{145, .40}, {305, .34}, {560, .38}, {165, .62},
                                                   {420, .42}, {660, .56}, {330, .60}, {185, .80},
                                                   {540, .70}, {440, .68}, {350, .82}, {640, .80}};
    int number = 0;
    for (auto [x, y] : spots) {
        double own = part * 1.75 - .06 * number++;
        if (own <= 0 || own >= 1)
            continue;
        double px = all.midX() + x, py = all.h * y, size = 240;
        if (own < .4) { // it comes down
            double way = own / .4;
            for (int i = 9; i >= 0; --i) {
                double at = std::max(0., way - i * .045), tx = px - (1 - at) * 330, ty = py - (1 - at) * 420;
                const double seen = std::clamp(ty / 90, 0., 1.); // below the upper edge
                canvas.glow(tx, ty, 46 - i * 3.4,
                            (i ? colour : Colour(0xffffff)).faded(seen * (i ? .6 - i * .05 : .95)));
            }
        } else {
            double burst = (own - .4) / .6;
            Box box{px - size / 2, py - size / 2, size, size};
            floorRing(canvas, box, colour, py + 20, size * (.4 + .9 * burst), fading(burst, .2));
            canvas.glow(px, py, size * .55, colour.faded(.8 * fading(burst, .2)));
            sparks(canvas, box, colour, burst, 11, unsigned(number));
        }
    }
}

} // namespace

bool isBlow(const Look& look) {
    return look.has("stroke of a blade|impact|sparks of a wound|bolt from above|rain of arrows|rising motes|circle of "
                    "power|flames of courage|circling stars|storm on one side");
}

void drawBlow(Canvas& canvas, const Look& look, double part) {
    Box all = canvas.all();
    if (look.has("stroke of a blade")) {
        stroke(canvas, look, all, part);
    } else if (look.has("impact")) {
        impact(canvas, all, look.ground("gold"), part);
    } else if (look.has("sparks of a wound")) {
        sparks(canvas, all, Colour(0xff3818), part, 14, 5);
    } else if (look.has("bolt from above")) {
        bolt(canvas, all, part);
    } else if (look.has("rain of arrows")) {
        arrows(canvas, all, part);
    } else if (look.has("rising motes")) {
        rising(canvas, all, look.ground("green"), part, true);
    } else if (look.has("circle of power")) {
        rising(canvas, all, look.ground("gold"), part, false);
    } else if (look.has("flames of courage")) {
        aura(canvas, all, part);
    } else if (look.has("circling stars")) {
        circlingStars(canvas, all, part);
    } else {
        storm(canvas, look, part);
    }
}

} // namespace art
