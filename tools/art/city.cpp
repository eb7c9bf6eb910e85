#include "city.h"

#include "emblem.h"
#include "materials.h"

#include <algorithm>
#include <cmath>
#include <random>

namespace art {

namespace {

constexpr double cityWidth = 2048;

struct House {
    double x, width;
    int style;
    double roof; // height
};

int cityOf(const Look& look) { return std::atoi(look.name.c_str()); }

std::vector<House> housesOf(int city) {
    std::mt19937 random(city * 31 + 5);
    std::vector<House> houses;
    for (double x = -20; x < cityWidth;) {
        double width = 170 + random() % 120;
        houses.push_back({x, width, int(random() % 1000), 90. + random() % 60});
        x += width + (random() % 5 ? 0 : 60);
    }
    return houses;
}

void paving(Canvas& canvas, Box street, int seed) {
    canvas.rounded(street, 0).fill(Paint(Colour(0x8f7c5e), Colour(0x6a5638)));
    std::mt19937 random(seed);
    double y = street.y;
    for (int row = 0; y < street.bottom(); ++row) {
        double h = 9 + row * 2.6;
        for (double x = -double(random() % 60); x < street.right();) {
            double w = h * (1.7 + random() % 10 / 10.);
            int light = random() % 34;
            canvas.rounded({x + 1, y + 1, w - 3, h - 2}, h * .3);
            canvas.fill(Paint(Colour(0xa08a66 + light * 0x010101, .75), Colour(0x7c6644 + light * 0x010101, .75)));
            canvas.stroke(Colour(0x2c1e10, .4), 1.4);
            x += w;
        }
        y += h;
    }
}

void window(Canvas& canvas, Box box, bool lit) {
    canvas.rounded(box.inset(-5), 3).fill(Colour(0x3c2414));
    canvas.rounded(box, 2).fill(lit ? Paint(Colour(0xffd27a), Colour(0xc87a28))
                                    : Paint(Colour(0x5a7084), Colour(0x2a3440)));
    canvas.rounded({box.midX() - 1.5, box.y, 3, box.h}, 0).fill(Colour(0x3c2414));
    canvas.rounded({box.x, box.midY() - 1.5, box.w, 3}, 0).fill(Colour(0x3c2414));
    canvas.rounded({box.x - 9, box.bottom() + 4, box.w + 18, 6}, 2).fill(Colour(0x6a4426));
}

} // namespace

void paintStreet(Canvas& canvas, const Look& look) {
    int city = cityOf(look);
    canvas.save();
    double scale = canvas.all().w / cityWidth;
    cairo_scale(canvas.cairo(), scale, scale);
    Box all{0, 0, cityWidth, canvas.all().h / scale};
    double ground = all.h * .46;
    canvas.rounded(all, 0).fill(Colour(0x55483a));
    for (const House& house : housesOf(city)) {
        Box wall{house.x, 0, house.width, ground};
        uint32_t plaster[] = {0xe6d3ac, 0xd9c09a, 0xcfc4b0, 0xe0c8a0, 0xc8b894};
        Colour colour(plaster[house.style % 5]);
        canvas.rounded(wall, 0).fill(Paint(colour.darker(.25), colour));
        double floor = ground * .5;
        Colour beam(0x4a2e1a);
        auto line = [&](double x, double y, double w, double h) {
            canvas.rounded({x, y, w, h}, 1).fill(Paint(beam.lighter(.12), beam.darker(.2)));
        };
        line(wall.x, floor - 8, wall.w, 14);
        for (double x : {wall.x, wall.x + wall.w / 2 - 5, wall.right() - 10})
            line(x, 0, 10, floor);
        for (double x : {wall.x + wall.w * .25, wall.x + wall.w * .75})
            window(canvas, {x - 18, floor * .26, 36, floor * .44}, (house.style + int(x)) % 3);
        canvas.rounded({wall.x, floor + 6, wall.w, ground - floor - 6}, 0)
            .fill(Paint(Colour(0x8a8074), Colour(0x5c5248)));
        double door = wall.x + wall.w * .28;
        canvas.tabbed({door - 28, ground - 92, 56, 92}, 26).fill(Colour(0x2a180c));
        canvas.tabbed({door - 22, ground - 86, 44, 86}, 21).fill(Paint(Colour(0x7a4a26), Colour(0x4a2a12)));
        window(canvas, {wall.x + wall.w * .6 - 16, floor + 34, 58, 46}, true);
    }
    paving(canvas, {0, ground, cityWidth, all.h - ground}, city);
    canvas.rounded({0, ground - 4, cityWidth, 26}, 0).fill(Paint(Colour(0x000000, .45), Colour(0x000000, 0)));
    canvas.restore();
}

void paintRoofs(Canvas& canvas, const Look& look) {
    int city = cityOf(look);
    double scale = canvas.all().w / cityWidth, base = canvas.all().h / scale;
    canvas.save();
    cairo_scale(canvas.cairo(), scale, scale);
    uint32_t tiles[] = {0xa8402c, 0x8c3a30, 0x5a6470, 0xb0582c, 0x6c5a4a};
    for (const House& house : housesOf(city)) {
        Colour colour(tiles[house.style / 7 % 5]);
        double top = base - house.roof, in = house.width * .16;
        canvas.polygon({{house.x - 10, base},
                        {house.x + in, top},
                        {house.x + house.width - in, top},
                        {house.x + house.width + 10, base}});
        canvas.fill(Paint(colour.lighter(.15), colour.darker(.35)));
        canvas.save();
        canvas.clip();
        for (double y = top + 8; y < base; y += 12)
            for (double x = house.x - 20 + (int(y) / 12 % 2) * 9; x < house.x + house.width + 20; x += 18) {
                canvas.rounded({x, y - 12, 17, 14}, 5).stroke(colour.darker(.6).faded(.55), 1.5);
            }
        canvas.restore();
        canvas.polygon({{house.x - 10, base},
                        {house.x + in, top},
                        {house.x + house.width - in, top},
                        {house.x + house.width + 10, base}});
        canvas.stroke(Colour(0x24120a), 3);
    }
    canvas.restore();
}

} // namespace art
