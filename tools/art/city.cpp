/*
 * Paints a street in separate pictures: the sky, the roofs above the line of the eaves, and the
 * walls with the paving below it. The number at the start of the look's name selects a mood, with
 * its colours and its kinds of building, and seeds the row of buildings. The walls and the roofs
 * both work out that row anew, so they fit together without shared state as long as buildingsOf()
 * gives both the same answer. The painters then work from back to front, as later strokes cover
 * earlier ones.
 */
#include "city.h"

#include "cityParts.h"
#include "emblem.h"
#include "materials.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <random>

namespace art {

// Stones are 34 wide in rows 18 high, and odd rows start 17 further left so that the joints don't
// line up. The seed fixes the shades, so the same wall comes out the same way again.
void courses(Canvas& canvas, Box wall, Colour stone, unsigned seed) {
    std::mt19937 random(seed);
    // This ground stays visible between the stones as mortar.
    canvas.rounded(wall, 0).fill(Paint(stone, stone.darker(.25)));
    for (int row = 0; row * 18 < wall.h; ++row)
        for (double x = wall.x - (row % 2) * 17; x < wall.right(); x += 34) {
            double left = std::max(x, wall.x), right = std::min(x + 34, wall.right());
            // Cutting a stone at the wall's end may leave a sliver, too narrow once 2 are taken
            // off for the joint.
            if (right - left < 6)
                continue;
            // The last row is cut to what is left: in a wall 40 high, the third row starts at 36
            // and gets a height of 4.
            canvas.rounded({left + 1, wall.y + row * 18. + 1, right - left - 2, std::min(16., wall.h - row * 18.)}, 4);
            canvas.fill(stone.mixed(Colour(random() % 2 ? 0xffffff : 0x403020), .025 * (random() % 8)));
            canvas.stroke(Colour(0x2a2018, .32), 1.5);
        }
}

void beam(Canvas& canvas, Box box) {
    Colour oak(0x5a3a22);
    // A negative inset enlarges the box, which leaves a dark rim of 1.5 around the oak.
    canvas.rounded(box.inset(-1.5), 1).fill(Colour(0x20120a, .7));
    canvas.rounded(box, 1).fill(Paint(oak.lighter(.18), oak.darker(.3)));
}

namespace {

// What stands along the street, one beside the other, again and again.
enum Piece { House, Tower, Quay, Rampart, Forge };
using Row = std::array<Piece, 5>;
// buildingsOf() goes round these rows, so the last piece stands next to the first: in the town,
// four houses lie between two towers.
constexpr Row town{House, House, Tower, House, House}, harbour{House, Quay, Tower, Quay, House},
    fortress{Forge, Rampart, Tower, Rampart, House};

// The light of one street. Walls and roofs have three colours for a building's style to choose
// from; the first roof colour also serves the spires and, mixed with red, the banners. A mood that
// names no row gets the town.
struct Mood {
    const char* sky;
    double upwards; // which part of the painting: 0 the top
    uint32_t walls[3], roofs[3];
    uint32_t light;
    double strength;
    Row row = town;
};

// The position in this list is what moodOf() counts by, so inserting or moving an entry changes
// the look of existing numbers.
constexpr Mood moods[] = {
    {"story/landscape-castle.jpg", .12, {0xe8d6b0, 0xdcc49c, 0xd2c6b0}, {0xb04a30, 0x9a3c2c, 0xb8643a}, 0xffd090, .10},
    {"story/landscape-mountains-04.jpg",
     .05,
     {0xe4dcc4, 0xccd0c0, 0xd8cca8},
     {0x4a6a7a, 0x5a7a6a, 0x3f5a70},
     0xc0e0ff,
     .12},
    {"story/landscape-mountains-03.jpg",
     .24,
     {0xe8cc98, 0xdcb87c, 0xe4d0a8},
     {0xc07a3a, 0xa8602c, 0xcc9048},
     0xffd8a0,
     .14,
     harbour},
    {"story/landscape-mountains-05.jpg",
     .30,
     {0xc8b49c, 0xb8a48c, 0xcabaa4},
     {0x5a3a3a, 0x6a3c30, 0x4a3440},
     0xff9050,
     .18,
     fortress},
    {"story/landscape-mountains-01.jpg",
     .02,
     {0xd4d8dc, 0xc4ccd4, 0xdcdcd4},
     {0x3c5a8a, 0x4a6a9a, 0x34507a},
     0x90b8ff,
     .18},
    {"story/landscape-hills-01.jpg",
     .10,
     {0xd8d0b0, 0xc8c49c, 0xdcd4bc},
     {0x5a7a3a, 0x6c6a34, 0x4a6a3a},
     0xe0ffb0,
     .10},
};

// One plot of the street. The style is a number from 0 to 9999, from which the painters take their
// choices by remainders; walls and roofs must read it the same way to match.
struct Building {
    double x, width, roof; // the roof's height
    unsigned style;
    Piece piece;
};

const Mood& moodOf(const Look& look) {
    // Takes the number before the first underscore, or 0 if there is none, round the six moods: a
    // name starting with "7_" gets the second one.
    return moods[unsigned(std::atoi(look.name.substr(0, look.name.find('_')).c_str())) % std::size(moods)];
}

std::vector<Building> buildingsOf(const Look& look) {
    const Row& row = moodOf(look).row;
    // A fixed seed for a number gives the walls and the roofs the same buildings. The order and
    // count of the draws matter too: one more draw would change what comes after it.
    std::mt19937 random(unsigned(std::atoi(look.name.c_str())) * 31 + 5);
    std::vector<Building> buildings;
    // The row starts left of the picture and ends at or beyond its right edge, so no gap shows on
    // either side.
    for (double x = -40; x < cityWidth;) {
        const Piece piece = row[buildings.size() % row.size()];
        const bool tower = piece == Tower;
        // Houses are 200 to 329 wide with roofs 92 to 131 high. Towers have fixed measures and use
        // up no random numbers here.
        double width = tower ? 150 : 200 + random() % 130, roof = tower ? 152 : 92 + random() % 40;
        if (piece == Quay || piece == Rampart)
            width += 110;
        if (piece == Forge)
            width = std::max(width, 290.);
        buildings.push_back({x, width, roof, unsigned(random() % 10000), piece});
        x += width;
    }
    return buildings;
}

// The grain of watercolour paper: takes the smoothness from drawn walls and stones.
Pixels paperGrain() {
    Pixels paper = cut(load("story/landscape-castle.jpg"), 40, 30, 512, 300), out = paper;
    constexpr int near = 6;
    for (int y = 0; y < out.height; ++y)
        for (int x = 0; x < out.width; ++x) {
            int sum = 0, count = 0;
            // Samples every second pixel within 6 of this one, up to 7 by 7; near the border there
            // are fewer, hence the count.
            for (int j = std::max(0, y - near); j < std::min(out.height, y + near + 1); j += 2)
                for (int i = std::max(0, x - near); i < std::min(out.width, x + near + 1); i += 2, ++count)
                    sum += int(paper.at(i, j) >> 8 & 255);
            // Only the difference from the neighbourhood is kept, seven times as strong, around a
            // middle grey. A green of 100 where the mean is 95 gives 128 + 35 = 163. Larger shapes
            // of the painting vanish, and the fine grain stays.
            uint32_t grey = uint32_t(std::clamp(128 + (int(paper.at(x, y) >> 8 & 255) - sum / count) * 7, 0, 255));
            out.at(x, y) = 0xff000000u | grey << 16 | grey << 8 | grey;
        }
    return out;
}

void weather(Canvas& canvas, Box box, double strength) {
    // Made at the first call and kept, as the averaging above is slow.
    static const Pixels grain = paperGrain();
    cairo_t* cairo = canvas.cairo();
    canvas.save();
    cairo_rectangle(cairo, box.x, box.y, box.w, box.h);
    cairo_clip(cairo);
    // The sheets are gathered in a group first, so that the soft light is applied once to the
    // whole and not sheet by sheet.
    cairo_push_group(cairo);
    for (double y = box.y; y < box.bottom(); y += 600)
        for (double x = box.x; x < box.right(); x += 1024)
            canvas.stretch(grain, {x, y, 1024, 600}, int(x / 1024) % 2);
    cairo_pop_group_to_source(cairo);
    // Middle grey hardly changes what lies below; lighter and darker grains brighten and darken
    // it. The restore() below also brings back the usual operator.
    cairo_set_operator(cairo, CAIRO_OPERATOR_SOFT_LIGHT);
    cairo_paint_with_alpha(cairo, strength);
    canvas.restore();
}

void brace(Canvas& canvas, double x0, double y0, double x1, double y1) {
    // The same line twice, 14 wide in dark and 10 wide in oak, which leaves a rim of 2 on both
    // sides.
    for (auto [colour, width] : {std::pair{Colour(0x20120a, .7), 14.}, {Colour(0x5a3a22), 10.}}) {
        cairo_new_path(canvas.cairo());
        cairo_move_to(canvas.cairo(), x0, y0);
        cairo_line_to(canvas.cairo(), x1, y1);
        canvas.stroke(colour, width);
    }
}

// The box is the glass alone; the frame reaches 5 beyond it and the shutters further still. The
// shutters come first because the frame overlaps their inner edges.
void window(Canvas& canvas, Box box, bool lit, Colour shutters) {
    for (double x : {box.x - box.w * .52 - 4, box.right() + 4}) {
        canvas.rounded({x, box.y - 2, box.w * .52, box.h + 4}, 2)
            .fill(Paint(shutters.lighter(.15), shutters.darker(.35)));
        canvas.stroke(Colour(0x20120a, .8), 2);
        for (int i = 1; i < 5; ++i)
            canvas.rounded({x + 3, box.y + box.h * i / 5 - 1, box.w * .52 - 6, 2}, 0).fill(Colour(0x20120a, .35));
    }
    canvas.rounded(box.inset(-5), 3).fill(Paint(Colour(0x7a5232), Colour(0x3c2414)));
    canvas.rounded(box, 2).fill(lit ? Paint(Colour(0xffe0a0), Colour(0xd88a30))
                                    : Paint(Colour(0x6a8296), Colour(0x28323e)));
    for (int i = 1; i < 3; ++i)
        canvas.rounded({box.x + box.w * i / 3 - 1, box.y, 2, box.h}, 0).fill(Colour(0x3c2414, .85));
    canvas.rounded({box.x, box.midY() - 1, box.w, 2}, 0).fill(Colour(0x3c2414, .85));
    // The glow comes last, so that it also falls on the frame and the shutters.
    if (lit)
        canvas.glow(box.midX(), box.midY(), box.w * 1.5, Colour(0xffc060, .28));
}

void flowers(Canvas& canvas, double x, double y, double width, unsigned seed) {
    std::mt19937 random(seed);
    canvas.rounded({x, y, width, 10}, 2).fill(Paint(Colour(0x8a5a34), Colour(0x4a2c16)));
    uint32_t petals[] = {0xe8404a, 0xf0c040, 0xf080b0, 0xf4f0f0};
    // A width of 64 gives 22 leaves, and every second one carries a blossom. The width must be at
    // least 1, for the remainder below.
    for (int i = 0; i < width / 3; ++i) {
        double px = x + random() % int(width), py = y - random() % 9;
        // The shift by 8 bits adds 0 to 29 to the green channel alone.
        canvas.ellipse({px - 4, py - 3, 8, 6}).fill(Colour(0x3c7a2c + (random() % 30 << 8)));
        if (i % 2)
            canvas.ellipse({px - 3, py - 5, 6, 6}).fill(Colour(petals[random() % 4]));
    }
}

void lantern(Canvas& canvas, double x, double y) {
    canvas.rounded({x - 2, y - 16, 4, 14}, 1).fill(Colour(0x20140c));
    // Painted before the case, so that it shines around it and not over it.
    canvas.glow(x, y + 8, 60, Colour(0xffc050, .5));
    canvas.rounded({x - 8, y - 4, 16, 24}, 4).fill(Colour(0x2a1a10));
    canvas.rounded({x - 5, y, 10, 16}, 3).fill(Paint(Colour(0xfff0b0), Colour(0xf0a030)));
}

// Here x is the middle, and the door stands on the ground line. The radius of half the width makes
// its top a half circle.
void door(Canvas& canvas, double x, double w, double h) {
    canvas.tabbed({x - w / 2 - 10, ground - h - 10, w + 20, h + 10}, w / 2 + 8)
        .fill(Paint(Colour(0xa89a86), Colour(0x6a6056)));
    canvas.stroke(Colour(0x20140c, .7), 2);
    canvas.tabbed({x - w / 2, ground - h, w, h}, w / 2).fill(Paint(Colour(0x8a5630), Colour(0x4a2a14)));
    canvas.save();
    // Keeps the planks and iron bands, which are plain rectangles, within the arch.
    canvas.clip();
    for (double plank = x - w / 2; plank < x + w / 2; plank += 11)
        canvas.rounded({plank, ground - h, 2, h}, 0).fill(Colour(0x1c0e06, .5));
    for (double y : {ground - h * .75, ground - h * .25})
        canvas.rounded({x - w / 2, y, w, 5}, 0).fill(Colour(0x2a2622, .9));
    canvas.restore();
    canvas.ellipse({x + w * .28, ground - h * .46, 6, 6}).fill(colourNamed("gold"));
}

void shop(Canvas& canvas, double x, double w, double top, unsigned style) {
    static const char* signs[] = {"attacks/sword-human.png", "icons/potion_red_medium.png", "icons/shield_steel.png",
                                  "icons/book.png",          "icons/helmet_crested.png",    "icons/ring_gold.png",
                                  "icons/letter_and_ale.png"};
    static const uint32_t cloths[] = {0xb83a2a, 0x2f6aa8, 0x3f8a3a, 0xc08a2a};
    // The front starts 34 below the top and ends 34 above the ground. The awning hangs 44 down, so
    // it covers the upper edge and has to be painted later.
    Box front{x, top + 34, w, ground - top - 68};
    canvas.rounded(front.inset(-6), 3).fill(Paint(Colour(0x7a5232), Colour(0x3c2414)));
    canvas.rounded(front, 2).fill(Paint(Colour(0x6a3c18), Colour(0xe0a048)));
    canvas.glow(front.midX(), front.bottom(), w * .6, Colour(0xffd070, .6));
    static const char* wares[] = {"items/potion-red.png", "items/potion-blue.png",  "items/buckler.png",
                                  "items/book4.png",      "items/potion-green.png", "items/ornate1.png"};
    for (int i = 0; i < 3; ++i)
        canvas.picture(trimmed(load(wares[(style + i) % 6])),
                       {front.x + w * (.1 + i * .3), front.bottom() - 36, w * .2, 32});
    canvas.rounded({front.x - 10, front.bottom() - 2, w + 20, 12}, 2).fill(Paint(Colour(0x9a6a40), Colour(0x5a3820)));
    // The awning, stripe by stripe.
    Colour cloth(cloths[style % 4]);
    int stripes = 8;
    // The stripes are wider below than above, which makes the awning jut out 18 on both sides.
    double wide = (w + 36) / stripes;
    for (int i = 0; i < stripes; ++i) {
        double left = x - 18 + i * wide, up = x + (w / stripes) * i;
        Colour c = i % 2 ? cloth : Colour(0xf0e4cc);
        canvas.polygon({{up, top}, {up + w / stripes, top}, {left + wide, top + 44}, {left, top + 44}})
            .fill(Paint(c.lighter(.1), c.darker(.22)));
        // Rounds off the lower end of the stripe, hanging 9 below it.
        canvas.ellipse({left, top + 36, wide, 17}).fill(c.darker(.2));
    }
    canvas.rounded({x - 2, top - 5, w + 4, 8}, 2).fill(Colour(0x4a2c16));
    double sign = x + w + 30;
    canvas.rounded({sign - 20, top - 12, 40, 5}, 1).fill(Colour(0x20140c));
    canvas.ellipse({sign - 23, top - 6, 46, 46}).fill(Paint(Colour(0xe8c060), Colour(0x7a4c18)));
    canvas.save();
    canvas.ellipse({sign - 19, top - 2, 38, 38});
    canvas.clip();
    // Leaves out a border of 4 pixels of the icon. The round clip is 38 across on a disc of 46,
    // which leaves a golden rim of 4.
    canvas.cover(cut(load(signs[style % std::size(signs)]), 4, 4, 52, 52), {sign - 19, top - 2, 38, 38});
    canvas.restore();
}

void banner(Canvas& canvas, double x, double y, Colour colour) {
    canvas.rounded({x - 30, y - 5, 60, 6}, 2).fill(Colour(0x3c2414));
    // The middle of the lower edge lies 18 above its corners, which cuts the notch of the two
    // tails.
    canvas.polygon({{x - 24, y}, {x + 24, y}, {x + 24, y + 96}, {x, y + 78}, {x - 24, y + 96}});
    canvas.fill(Paint(colour.lighter(.1), colour.darker(.35))).stroke(Colour(0x20120a, .8), 2.5);
    canvas.ellipse({x - 13, y + 22, 26, 26}).stroke(colourNamed("gold"), 4);
    canvas.polygon({{x, y + 26}, {x + 7, y + 35}, {x, y + 44}, {x - 7, y + 35}}).fill(colourNamed("gold"));
}

void tower(Canvas& canvas, const Building& house, const Mood& mood) {
    Box wall{house.x, eaves, house.width, ground - eaves};
    courses(canvas, wall, Colour(0xaaa294), house.style);
    Colour dark(0x140c0a); // it is round
    // Laid over the finished stones: dark at both edges and clear at .3 of the width, so the light
    // seems to come from the left.
    canvas.across(wall, {{0, dark.faded(.6)}, {.3, dark.faded(0)}, {.55, dark.faded(.05)}, {1, dark.faded(.72)}});
    for (double x : {wall.midX() - 42, wall.midX() + 30})
        canvas.tabbed({x, eaves + 34, 12, 40}, 6).fill(Colour(0x1a120c)).stroke(Colour(0x6a6056), 3);
    banner(canvas, wall.midX(), eaves + 26, Colour(mood.roofs[0]).mixed(Colour(0xc02020), .5));
    door(canvas, wall.midX(), 62, 112);
    for (double x : {wall.midX() - 54, wall.midX() + 54})
        lantern(canvas, x, ground - 96);
}

// Hands the other pieces to their own painters; what follows the switch paints a plain house of
// two floors.
void house(Canvas& canvas, const Building& house, const Mood& mood) {
    switch (house.piece) {
    case House:
        break;
    case Tower:
        return tower(canvas, house, mood);
    case Quay:
        return paintQuay(canvas, house.x, house.width, house.style);
    case Rampart:
        return paintRampart(canvas, house.x, house.width, house.style);
    case Forge:
        return paintForge(canvas, house.x, house.width, house.style);
    }
    // The shutters use the same formula as roof() does, so they match the tiles. Style 47 gives
    // the third wall colour, as 47 % 3 is 2, and the first roof colour, as 15 % 3 is 0.
    Colour wall(mood.walls[house.style % 3]), shutters(mood.roofs[house.style / 3 % 3]);
    double x = house.x, w = house.width, floor = eaves + 132;
    canvas.rounded({x, eaves, w, floor - eaves}, 0).fill(Paint(wall.darker(.12), wall));
    if (house.style % 2) {
        courses(canvas, {x, floor, w, ground - floor}, Colour(0xa39884), house.style);
    } else {
        canvas.rounded({x, floor, w, ground - floor}, 0).fill(Paint(wall.darker(.1), wall.darker(.3)));
    }
    // Oak frame of the upper floor.
    bool wide = w > 270;
    // Wide houses have a post in the middle and narrow ones have two inner posts, to leave room
    // for their windows. Taking 10 off the width keeps the last post within the wall.
    for (double at : wide ? std::vector{0., .5, 1.} : std::vector{0., .33, .67, 1.})
        beam(canvas, {x + (w - 10) * at, eaves, 10, floor - eaves});
    if (house.style % 3 && !wide) {
        brace(canvas, x + 14, floor - 4, x + w * .33 - 6, eaves + 70);
        brace(canvas, x + w - 14, floor - 4, x + w * .67 + 6, eaves + 70);
    }
    int windows = w > 270 ? 2 : 1;
    for (int i = 0; i < windows; ++i) {
        // Two windows are moved 14 outwards, away from the middle post: at a width of 300 they are
        // centred at 86 and 214.
        double at = x + w * (i + 1) / (windows + 1) + (windows > 1 ? (i ? 14 : -14) : 0);
        window(canvas, {at - 19, eaves + 38, 38, 56}, (house.style + i) % 5 < 2, shutters);
        flowers(canvas, at - 32, eaves + 102, 64, house.style + i);
    }
    // Covers the joint between the two floors, so it comes after both walls.
    beam(canvas, {x - 4, floor - 8, w + 8, 14});

    if (house.style % 4 < 2) {
        // The style is divided by 4 because its remainder by 4 is 0 or 1 in this branch, which
        // would reach only two of the four cloths.
        shop(canvas, x + 22, w * .42, floor + 16, house.style / 4);
        door(canvas, x + w * .8, 50, 108);
    } else {
        door(canvas, x + w * .3, 58, 116);
        lantern(canvas, x + w * .3 + 50, floor + 44);
        window(canvas, {x + w * .72 - 18, floor + 40, 36, 50}, true, shutters);
    }
    canvas.rounded({x - 2, eaves, 4, ground - eaves}, 0).fill(Colour(0x1a0e06, .55));
}

void paving(Canvas& canvas, unsigned seed) {
    Box street{0, ground, cityWidth, screen - ground};
    canvas.rounded(street, 0).fill(Paint(Colour(0x6a5a44), Colour(0x584630)));
    std::mt19937 random(seed);
    // The first row begins under the raised stones, which are painted over it later and reach down
    // to 18.
    double y = ground + 16;
    for (int row = 0; y < screen; ++row) {
        // Rows grow from 11 by 3.4 each, to 14.4, 17.8 and so on, so the street seems to come
        // nearer.
        double h = 11 + row * 3.4;
        // A random start left of the edge keeps the joints of successive rows apart.
        for (double x = -double(random() % 60); x < cityWidth;) {
            double w = h * (1.5 + random() % 12 / 10.);
            Colour stone = Colour(0xa8977a).mixed(Colour(random() % 2 ? 0xd4c4a0 : 0x74685c), random() % 50 / 100.);
            canvas.rounded({x + 1.5, y + 1.5, w - 3, h - 3}, h * .34);
            canvas.fill(Paint(stone.lighter(.12), stone.darker(.22)));
            canvas.stroke(Colour(0x261a10, .45), 1.6);
            x += w;
        }
        y += h;
    }
    // The raised stones along the houses.
    for (double x = 0; x < cityWidth; x += 64) {
        canvas.rounded({x + 1, ground - 2, 62, 20}, 3).fill(Paint(Colour(0xc8baa0), Colour(0x86765e)));
        canvas.stroke(Colour(0x261a10, .5), 1.5);
    }
    // The shadow at the foot of the raised stones, fading downwards; the next line darkens the
    // lower edge of the picture.
    canvas.rounded({0, ground + 18, cityWidth, 26}, 0).fill(Paint(Colour(0x000000, .42), Colour(0x000000, 0)));
    canvas.rounded({0, screen - 130, cityWidth, 130}, 0).fill(Paint(Colour(0x1c1008, 0), Colour(0x1c1008, .5)));
}

void tree(Canvas& canvas, double x, double base, unsigned seed) {
    std::mt19937 random(seed);
    Box tub{x - 30, base - 38, 60, 40};
    // The trunk ends 8 below the rim of the tub, which is painted over it.
    canvas.rounded({x - 6, base - 110, 12, 80}, 3).fill(Paint(Colour(0x7a5636), Colour(0x4a3018)));
    canvas.stroke(Colour(0x20120a, .7), 2);
    canvas.polygon({{tub.x, tub.y}, {tub.right(), tub.y}, {tub.right() - 7, tub.bottom()}, {tub.x + 7, tub.bottom()}});
    canvas.fill(Paint(Colour(0xb07a4a), Colour(0x6a4222))).stroke(Colour(0x20120a), 2.5);
    canvas.rounded({tub.x - 3, tub.y - 4, tub.w + 6, 9}, 3).fill(Colour(0x8a5a34)).stroke(Colour(0x20120a), 2);
    // Dark leaves first, the lit ones over them.
    for (int layer = 0; layer < 4; ++layer)
        for (int i = 0; i < 26; ++i) {
            // The square root spreads the leaves evenly over the disc; without it they would crowd
            // in the middle. The radius shrinks by layer: 56, 47, 38, 29.
            double angle = random() % 628 / 100., far = std::sqrt(random() % 100 / 100.) * (56 - layer * 9);
            // Higher layers move to the upper left, where the light comes from.
            double lx = x + std::cos(angle) * far - layer * 3,
                   ly = base - 140 + std::sin(angle) * far * .86 - layer * 5;
            double size = 13 + random() % 9 - layer;
            Colour leaf = Colour(0x2c5a26).mixed(Colour(0xb8d060), layer * .2 + random() % 10 / 100.);
            canvas.ellipse({lx - size, ly - size * .8, 2 * size, 1.6 * size});
            // Only the lowest layer has an outline. It is stroked before the fills, so it remains
            // visible mainly around the crown.
            if (!layer)
                canvas.stroke(Colour(0x14240e), 3);
            canvas.fill(Paint(leaf.lighter(.1), leaf.darker(.18)));
        }
}

void underneath(Canvas& canvas, double x, double base, double width) {
    canvas.save();
    cairo_translate(canvas.cairo(), x, base);
    // Flattens the round spot to a fifth of its height around the foot point, so that it lies on
    // the ground. Call this before painting what stands there.
    cairo_scale(canvas.cairo(), 1, .2);
    canvas.glow(0, 0, width * .7, Colour(0x000000, .8));
    canvas.restore();
}

// What stands on the raised stones, where two houses meet and no door is.
void props(Canvas& canvas, const std::vector<Building>& houses) {
    static const char* things[] = {"items/barrel.png", "items/box.png", "scenery/well.png", "items/straw-bale1.png"};
    const auto isHome = [](const Building& one) { return one.piece == House || one.piece == Tower; };
    // A street with a forge, which is the fortress, has no trees.
    const bool hasTrees = std::ranges::none_of(houses, [](const Building& one) { return one.piece == Forge; });
    for (size_t i = 0; i < houses.size(); ++i) {
        const Building& house = houses[i];
        double x = house.x + 4, base = ground + 14;
        // A tree needs a house or tower on both sides of the seam. The test for the first building
        // must come before houses[i - 1] is read.
        if (hasTrees && isHome(house) && (i == 0 || isHome(houses[i - 1])) && house.style % 5 < 3) {
            underneath(canvas, x, base, 80);
            tree(canvas, x, base, house.style);
        } else {
            Pixels thing =
                scaledTwice(trimmed(load(things[(house.style % 5 < 3 ? i : house.style / 5) % std::size(things)])));
            double w = thing.width * .85, h = thing.height * .85;
            underneath(canvas, x, base, w);
            canvas.stretch(thing, {x - w / 2, base - h + 6, w, h});
        }
    }
}

void tint(Canvas& canvas, Box box, const Mood& mood) {
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_SOFT_LIGHT);
    // A strength of .10 becomes an alpha of .24.
    canvas.rounded(box, 0).fill(Colour(mood.light, mood.strength * 2.4));
    // No save() surrounds this, so the operator has to be put back by hand.
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_OVER);
}

using Outline = std::vector<std::pair<double, double>>;

// The outline is the roof's shape, and the area is the box around it that is filled with rows of
// tiles.
void tiles(Canvas& canvas, const Outline& outline, Box area, Colour colour, unsigned seed) {
    canvas.polygon(outline).fill(Paint(colour.lighter(.12), colour.darker(.3)));
    canvas.save();
    // Tiles are laid across the whole area, so the clip cuts them to the slanted sides.
    canvas.clip();
    std::mt19937 random(seed);
    int row = 0;
    // Rows run from the bottom upwards, 13 apart with tiles 20 high, so an upper row covers the
    // top of the one below, as on a real roof.
    for (double y = area.bottom() - 11; y > area.y - 16; y -= 13, ++row)
        for (double x = area.x - 20 + (row % 2) * 10; x < area.right(); x += 20) {
            Colour tile = colour.mixed(Colour(random() % 2 ? 0xffe0b0 : 0x201008), random() % 18 / 100.);
            // Shades the roof from its ridge down, by up to about 30% at the eaves.
            tile = tile.darker(.3 * (y - area.y) / area.h);
            canvas.rounded({x, y - 6, 19, 20}, 8).fill(Paint(tile.lighter(.1), tile.darker(.25)));
            canvas.stroke(Colour(0x1c0c06, .5), 1.5);
        }
    canvas.restore();
    // Drawn after the clip is gone, which would cut off the outer half of the line. The tiles have
    // replaced the path, so it is set again.
    canvas.polygon(outline).stroke(Colour(0x24120a), 3);
}

// Here x is the middle. The gable comes last, as it covers the upper edge of the wall.
void dormer(Canvas& canvas, double x, double y, Colour roof, Colour wall) {
    canvas.rounded({x - 24, y - 26, 48, 44}, 2).fill(Paint(wall, wall.darker(.2))).stroke(Colour(0x24120a), 2.5);
    canvas.tabbed({x - 11, y - 16, 22, 28}, 10).fill(Paint(Colour(0xffe0a0), Colour(0xd88a30)));
    canvas.stroke(Colour(0x3c2414), 3);
    Outline gable{{x - 36, y - 20}, {x, y - 58}, {x + 36, y - 20}};
    canvas.polygon(gable).fill(Paint(roof.lighter(.25), roof.darker(.3))).stroke(Colour(0x24120a), 3);
}

void roof(Canvas& canvas, const Building& house, const Mood& mood) {
    Colour colour(mood.roofs[house.style / 3 % 3]);
    // The ridge is shorter than the house by 13% at either end: for a width of 200 it starts 26
    // in.
    double top = eaves - house.roof, in = house.width * .13, right = house.x + house.width;
    double chimney = house.x + house.width * (house.style % 2 ? .26 : .7);
    // The chimney reaches 42 below the ridge, and the tiles painted afterwards hide its foot.
    canvas.rounded({chimney, top - 18, 24, 60}, 2).fill(Paint(Colour(0x9a7a66), Colour(0x6a4a3c)));
    canvas.stroke(Colour(0x24120a), 2);
    canvas.rounded({chimney - 4, top - 22, 32, 9}, 2).fill(Colour(0x7a6a5c)).stroke(Colour(0x24120a), 2);
    if (house.piece == Forge)
        paintSmoke(canvas, chimney + 12, top - 24);
    tiles(canvas, {{house.x - 14, eaves}, {house.x + in, top}, {right - in, top}, {right + 14, eaves}},
          {house.x - 14, top, house.width + 28, house.roof}, colour, house.style);
    canvas.rounded({house.x + in - 5, top - 6, house.width - 2 * in + 10, 11}, 5);
    canvas.fill(Paint(colour.lighter(.3), colour.darker(.3))).stroke(Colour(0x24120a), 2);
    // The same limit of 270 as for the windows, so a house with two windows above has two dormers.
    int dormers = house.width > 270 ? 2 : 1;
    for (int i = 0; i < dormers; ++i)
        dormer(canvas, house.x + house.width * (i + 1) / (dormers + 1), eaves - house.roof * .3, colour,
               Colour(mood.walls[house.style % 3]));
}

void spire(Canvas& canvas, const Building& house, const Mood& mood) {
    Colour colour(mood.roofs[0]);
    // The tiled cone starts 42 above the eaves, on a crown of stone, and ends at a height of 8,
    // where the golden ball covers its tip.
    double middle = house.x + house.width / 2, base = eaves - 42, half = house.width / 2;
    Box crown{house.x - 8, base, house.width + 16, 42};
    courses(canvas, crown, Colour(0x9a9284), house.style);
    canvas.rounded(crown, 0).stroke(Colour(0x24120a), 3);
    tiles(canvas, {{middle - half - 18, base}, {middle, 8}, {middle + half + 18, base}},
          {middle - half - 18, 8, house.width + 36, base - 8}, colour, house.style);
    canvas.ellipse({middle - 6, 0, 12, 12})
        .fill(Paint(Colour(0xffe9a8), Colour(0x9a6a1c)))
        .stroke(Colour(0x24120a), 1.5);
}

} // namespace

// The canvas is left scaled and shifted afterwards, so all() no longer describes what is visible
// in the units then in force.
void paintStreet(Canvas& canvas, const Look& look) {
    const Mood& mood = moodOf(look);
    double scale = canvas.all().w / cityWidth;
    // The scale comes first, so that the shift is in units of the street. The line of the eaves
    // then falls on the top edge of the picture.
    cairo_scale(canvas.cairo(), scale, scale);
    cairo_translate(canvas.cairo(), 0, -eaves);
    auto houses = buildingsOf(look);
    for (const Building& one : houses)
        house(canvas, one, mood);
    // The shadow that the eaves cast on the walls; it must follow the houses and come before
    // things that stand in front.
    canvas.rounded({0, eaves, cityWidth, 34}, 0).fill(Paint(Colour(0x1a0c04, .6), Colour(0x1a0c04, 0)));
    paving(canvas, unsigned(std::atoi(look.name.c_str())));
    // After the paving, as these things stand on the raised stones.
    props(canvas, houses);
    Box all{0, eaves, cityWidth, screen - eaves};
    // The grain and then the light go over the finished street, so that its parts look painted
    // together.
    weather(canvas, all, .5);
    tint(canvas, all, mood);
}

// Draws in units of the street without setting a scale, so the caller's canvas must already use
// them, with y from 0 down to the eaves.
void paintRoofs(Canvas& canvas, const Look& look) {
    const Mood& mood = moodOf(look);
    auto houses = buildingsOf(look);
    for (const Building& one : houses)
        if (one.piece == Quay)
            paintShipOverQuay(canvas, one.x, one.width, one.style);
        else if (one.piece == Rampart)
            paintBattlements(canvas, one.x, one.width, one.style);
    for (size_t first : {0, 1}) // those that stand behind come first
        for (size_t i = first; i < houses.size(); i += 2)
            if (houses[i].piece == House || houses[i].piece == Forge)
                roof(canvas, houses[i], mood);
    // Spires come after the roofs, since they stand out 18 over the buildings beside them.
    for (const Building& house : houses)
        if (house.piece == Tower)
            spire(canvas, house, mood);
    // The shadow along the eaves colours only what is already painted; empty places stay
    // transparent for whatever lies behind.
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_ATOP);
    canvas.rounded({0, eaves - 14, cityWidth, 14}, 0).fill(Paint(Colour(0x1a0c04, 0), Colour(0x1a0c04, .45)));
    cairo_set_operator(canvas.cairo(), CAIRO_OPERATOR_OVER);
}

void paintSky(Canvas& canvas, const Look& look) {
    const Mood& mood = moodOf(look);
    // Uses the full size of the canvas, so it expects one that hasn't been scaled. The tint is the
    // same as the street's, which ties the two together.
    canvas.cover(load(mood.sky), canvas.all(), mood.upwards);
    tint(canvas, canvas.all(), mood);
}

} // namespace art
