// People and beasts on the maps. The package has them standing and fighting; their walk is made from the standing
// picture, leg by leg.
#include "canvas.h"
#include "cast.h"
#include "motion.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <map>
#include <optional>

namespace art {

namespace {

// The package's pictures of one movement, in their order.
struct Series {
    // Empty when the figure's name is followed by a number alone, as in "-3.png"; figureOf takes
    // such a series for one that always flies.
    std::string name; // "attack-sword"
    std::vector<std::pair<int, std::string>> pictures;
};

// A hyphen is put before the name so that a direction at its very start is found too, and what
// follows must be the end or another hyphen: "-n" does not count in "attack-north".
bool otherWay(const std::string& name) {
    for (const char* way : {"-ne", "-n", "-nw", "-sw", "-s", "-up", "-down"})
        if (size_t at = ("-" + name).find(way); at != std::string::npos) {
            size_t end = at + std::string(way).size();
            if (end == name.size() + 1 || ("-" + name)[end] == '-')
                return true;
        }
    return false;
}

std::vector<Series> seriesOf(const std::string& figure) {
    std::map<std::string, Series> series;
    for (const std::string& file : matching(figure + "-*.png")) {
        std::string name = file.substr(figure.size() + 1, file.size() - figure.size() - 5);
        size_t digits = name.size();
        while (digits && std::isdigit(static_cast<unsigned char>(name[digits - 1])))
            --digits;
        int number = digits < name.size() ? std::stoi(name.substr(digits)) : 0;
        std::string movement = name.substr(0, digits);
        while (movement.ends_with('-'))
            movement.pop_back();
        if (!otherWay(movement))
            series[movement].name = movement, series[movement].pictures.push_back({number, file});
    }
    std::vector<Series> all;
    for (auto& [name, one] : series) {
        // By number, not by text: 10 comes after 9, though as a word "10" would stand before "9".
        std::sort(one.pictures.begin(), one.pictures.end());
        all.push_back(one);
    }
    return all;
}

// The longest series of the first kind that there is.
std::vector<std::string> movement(const std::vector<Series>& all, std::initializer_list<const char*> kinds) {
    // The kinds stand in order of preference: once one fits, the later ones are not asked, even if
    // they have longer series. Defending is left out since figureOf shows it as being hurt. Of
    // equally long series the first by name stays.
    for (const char* kind : kinds) {
        const Series* best = nullptr;
        for (const Series& one : all)
            if (one.name.find(kind) != std::string::npos && one.name.find("defend") == std::string::npos &&
                (!best || one.pictures.size() > best->pictures.size()))
                best = &one;
        if (best) {
            std::vector<std::string> files;
            for (auto& [number, file] : best->pictures)
                files.push_back(file);
            return files;
        }
    }
    return {};
}

// Counted before the doubling: prepared pictures are 368 wide and high, and so this number is also
// where their middle lies, as the cutting in figureOf relies on.
constexpr int side = 184; // room for every figure, its middle in the middle

Pixels prepared(const std::string& file, uint32_t colour) {
    Pixels picture = inTeamColour(load(file), colour);
    for (uint32_t& p : picture.argb) // the client draws the shadow itself
        if (p >> 24 < 200 && (p & 0xffffff) < 0x303050)
            p = 0;
    // A smaller picture starts outside itself, one of 72 at -56, and so gets the same margin on
    // both sides.
    return scaledTwice(cut(picture, (picture.width - side) / 2, (picture.height - side) / 2, side, side));
}

struct Bounds {
    // Begins inside out, so that the first painted pixel sets each edge. Right and bottom lie one
    // past the last pixel, so that differences are widths.
    int left = 2 * side, top = 2 * side, right = 0, bottom = 0;

    // May be called again for further pictures: the bounds only grow. An alpha up to 40 counts as
    // empty, as in feetOf and layOver.
    void add(const Pixels& picture) {
        for (int y = 0; y < picture.height; ++y)
            for (int x = 0; x < picture.width; ++x)
                if (picture.at(x, y) >> 24 > 40) {
                    left = std::min(left, x), right = std::max(right, x + 1);
                    top = std::min(top, y), bottom = std::max(bottom, y + 1);
                }
    }
};

// Moves each point by what the rule says: rule(x, y) gives where its colour comes from.
template <typename Rule>
Pixels moved(const Pixels& picture, Rule rule) {
    // Each target pixel fetches its own colour, so that stretching leaves no holes; what comes
    // from outside stays clear, and the walk uses -9, -9 for that. Because the rule names the
    // source, x - 5 moves the picture 5 to the right.
    Pixels out{picture.width, picture.height, std::vector<uint32_t>(picture.argb.size())};
    for (int y = 0; y < out.height; ++y)
        for (int x = 0; x < out.width; ++x) {
            auto [fromX, fromY] = rule(double(x), double(y));
            int sx = int(std::lround(fromX)), sy = int(std::lround(fromY));
            if (sx >= 0 && sy >= 0 && sx < picture.width && sy < picture.height)
                out.at(x, y) = picture.at(sx, sy);
        }
    return out;
}

// Where each foot stands, from the middle; none for who wears a long robe.
std::optional<std::pair<double, double>> feetOf(const Pixels& standing, const Bounds& body, double middle) {
    double height = body.bottom - body.top;
    double sum[2] = {}, count[2] = {};
    int open = 0, rows = 0;
    // Looks at the lowest 14 of 100 of the height. At a height of 140 that is 20 rows, and 13 of
    // them must show a gap within 7 pixels of the middle to count as legs.
    for (int y = int(body.bottom - height * .14); y < body.bottom; ++y, ++rows) {
        bool isOpen = false;
        for (int x = body.left; x < body.right; ++x) {
            bool isFoot = standing.at(x, y) >> 24 > 40;
            int side = x > middle;
            sum[side] += isFoot ? x - middle : 0;
            count[side] += isFoot;
            isOpen |= !isFoot && std::abs(x - middle) < height * .05;
        }
        open += isOpen;
    }
    if (count[0] == 0 || count[1] == 0 || open < rows * 2 / 3)
        return {};
    return std::pair{sum[0] / count[0], sum[1] / count[1]};
}

void layOver(Pixels& under, const Pixels& over) {
    for (size_t i = 0; i < under.argb.size(); ++i)
        if (over.argb[i] >> 24 > 40)
            under.argb[i] = over.argb[i];
}

std::vector<Pixels> walking(const Pixels& standing, const Bounds& body) {
    constexpr int steps = 8;
    double height = body.bottom - body.top, hip = body.bottom - height * .34, middle = (body.left + body.right) / 2.;
    auto feet = feetOf(standing, body, middle);
    auto lean = [&](double y) { return (body.bottom - y) / height * 4.; }; // a walker bends forwards
    std::vector<Pixels> frames;
    for (int i = 0; i < steps; ++i) {
        // Highest when the legs pass each other, at 0 and at half the round, and nothing when they
        // are spread widest: at a height of 140 about 5 pixels.
        double phase = 2 * M_PI * i / steps, rise = (1 - std::abs(std::sin(phase))) * height * .035;
        if (!feet) { // the robe swings
            double swing = std::sin(phase);
            frames.push_back(moved(standing, [&](double x, double y) {
                // Grows from 0 at the hip to 1 at the ground, so that the cloth swings from the
                // waist; the rise fades out the same way, so that the hem does not leave the
                // ground with the body.
                double hem = std::clamp((y - hip) / (body.bottom - hip), 0., 1.);
                double side = std::clamp((x - middle) / (height * .1), -1., 1.);
                return std::pair{x - lean(y) - swing * height * .06 * hem,
                                 y + rise * (1 - hem) + std::max(0., swing * side) * height * .07 * hem};
            }));
            continue;
        }
        auto leg = [&](bool isRight) { // the foot goes back on the ground and comes forwards above it
            double at = phase + (isRight ? 0 : M_PI), base = isRight ? feet->second : feet->first;
            // Taking off base brings both feet to one line under the body, from where they swing
            // 15 of 100 of the height each way: at 140, a foot 10 from the middle moves by 11 to
            // stand at 21. The cosine is positive while the sine grows, so the foot is lifted on
            // its way forwards.
            double way = std::sin(at) * height * .15 - base, lift = std::max(0., std::cos(at)) * height * .1;
            return moved(standing, [&, way, lift, isRight](double x, double y) {
                double part = std::clamp((y - hip) / (body.bottom - hip), 0., 1.);
                double fromX = x - lean(y) - way * part, fromY = y + rise * (1 - part) + lift * part;
                // Asked of the source, not the target, so that a leg does not drag along pixels of
                // the other one.
                bool isOfLeg = fromY > hip && (fromX > middle) == isRight;
                return isOfLeg ? std::pair{fromX, fromY} : std::pair{-9., -9.};
            });
        };
        Pixels frame = leg(false);
        layOver(frame, leg(true));
        // The body comes last to hide the tops of the legs, and reaches one row below the hip so
        // that rounding leaves no gap.
        layOver(frame, moved(standing, [&](double x, double y) {
                    double fromY = y + rise;
                    return fromY <= hip + 1 ? std::pair{x - lean(y), fromY} : std::pair{-9., -9.};
                }));
        frames.push_back(std::move(frame));
    }
    return frames;
}

std::vector<Pixels> breathing(const Pixels& standing, const Bounds& body) {
    double height = body.bottom - body.top;
    std::vector<Pixels> frames;
    for (double depth : {0., 1., 2., 2., 1., 0.})
        frames.push_back(moved(standing, [&](double x, double y) {
            // Nothing moves in the lowest quarter of the height, and from 60 of 100 upwards the
            // full depth holds, at most 2 pixels: the chest sinks while the feet stay.
            double up = std::clamp((body.bottom - height * .25 - y) / (height * .35), 0., 1.);
            return std::pair{x, y - depth * up};
        }));
    return frames;
}

// Light gathers before who strikes from afar, then it flies; an archer's arrow leaves a streak.
Pixels shooting(const Pixels& picture, const Bounds& body, const Person& person, double part) {
    Canvas canvas(picture.width, picture.height);
    canvas.stretch(picture, canvas.all());
    double height = body.bottom - body.top, y = body.top + height * .42, x = body.right - height * .06;
    // Stays 0 until part is .45 and reaches 55 of 100 of the height at 1. Of six pictures the
    // first two only gather, and the third, at .5, has gone a twentieth of the height.
    double flight = std::max(0., part - .45) / .55 * height * .55;
    if (person.shoots == "magic") {
        canvas.glow(x + flight, y, height * (.14 + .2 * std::min(1., part * 1.8)), Colour(0x60b0ff, .85));
        canvas.glow(x + flight, y, height * (.05 + .09 * std::min(1., part * 1.8)), Colour(0xffffff));
    } else if (flight > 0) {
        canvas.across({x - height * .3, y - 3, flight + height * .3, 6},
                      {{0, Colour(0xffe0a0, 0)}, {1, Colour(0xfff4d0, .95)}});
        canvas.glow(x + flight, y, height * .09, Colour(0xffd070));
    }
    return canvas.pixels();
}

// Back, then forwards: for a blow that the package shows in a few pictures, or in none, when a stroke of light tells
// it.
std::vector<Pixels> lunging(const std::vector<Pixels>& frames, const Bounds& body, bool withStroke) {
    // In pixels, one for each picture; frames must hold at least these six, which held sees to in
    // figureOf.
    constexpr double way[] = {-5, -9, 6, 22, 18, 7};
    double height = body.bottom - body.top, x = body.right - height * .35, y = body.top + height * .5;
    std::vector<Pixels> lunge;
    for (size_t i = 0; i < std::size(way); ++i) {
        Canvas canvas(frames[i].width, frames[i].height);
        canvas.stretch(moved(frames[i],
                             [&](double px, double py) {
                                 return std::pair{px - way[i], py};
                             }),
                       canvas.all());
        if (withStroke && (i == 2 || i == 3))
            for (int line = 0; line < 3; ++line) {
                // Cairo would otherwise join the arc to a point left from the path before.
                cairo_new_path(canvas.cairo());
                cairo_arc(canvas.cairo(), x + way[i], y, height * (.5 - .03 * line), -1.3, i == 2 ? .1 : .9);
                canvas.stroke(Colour(0xf4fbff, .8 - .25 * line), 6 - 2 * line);
            }
        lunge.push_back(canvas.pixels());
    }
    return lunge;
}

// Long enough to be seen: pictures of a short movement stay.
std::vector<Pixels> held(const std::vector<Pixels>& frames, size_t least) {
    std::vector<Pixels> longer;
    // Three pictures held to six come as 0, 0, 1, 1, 2, 2; a longer movement passes unchanged, and
    // none stays none.
    for (size_t i = 0; i < std::max(least, frames.size()) && !frames.empty(); ++i)
        longer.push_back(frames[i * frames.size() / std::max(least, frames.size())]);
    return longer;
}

} // namespace

Motion figureOf(const Row& row) {
    const Person& person = personOf(row.path);
    auto all = seriesOf(person.figure);
    auto prepare = [&](const std::vector<std::string>& files) {
        std::vector<Pixels> frames;
        for (const std::string& file : files)
            frames.push_back(prepared(file, person.colour));
        return frames;
    };
    std::vector<Pixels> flight; // what always flies has no standing picture
    for (const Series& one : all)
        if (one.name.empty())
            for (auto& [number, file] : one.pictures)
                flight.push_back(prepared(file, person.colour));
    Pixels standing = flight.empty() ? prepared(person.figure + ".png", person.colour) : flight.front();
    Bounds body;
    body.add(standing);

    std::vector<Pixels> stand = !flight.empty() ? flight : prepare(movement(all, {"stand", "bob"}));
    if (stand.size() < 4)
        stand = breathing(standing, body);
    std::vector<Pixels> run = !flight.empty() ? flight : prepare(movement(all, {"run"}));
    if (run.size() < 6 && flight.empty())
        run = walking(standing, body);
    std::vector<Pixels> strike = prepare(
        person.shoots.empty() ? movement(all, {"attack", "melee", "sword", "magic", "bow", "ranged"})
                              : movement(all, {"bow-attack", "magic", "throwknife", "ranged", "attack", "melee"}));
    // Kept before held fills up the strike, since the choice of a lunge and its stroke depends on
    // how many pictures the package gave.
    const size_t given = strike.size();
    strike = held(given ? strike : std::vector{standing}, 6);
    if (!person.shoots.empty())
        for (size_t i = 0; i < strike.size(); ++i)
            strike[i] = shooting(strike[i], body, person, double(i + 1) / double(strike.size()));
    else if (given < 4)
        strike = lunging(strike, body, given == 0);
    strike.push_back(standing);
    std::vector<Pixels> hurt{standing};
    for (const Series& one : all)
        if (one.name.find("defend") != std::string::npos)
            hurt = {prepared(one.pictures.back().second, person.colour), standing};
    std::vector<Pixels> muse = prepare(movement(all, {"idle"}));
    if (muse.size() < 4)
        muse = stand;

    Motion motion;
    // The number after the pictures is how many seconds each one lasts: six breathing pictures
    // take .96 in s1 and a calmer 1.2 in s5.
    motion.sections = {{"s1", stand, .16},
                       {"s2", strike, .09, false, "s1"},
                       {"s3", hurt, .18, false, "s1"},
                       {"s4", run, .075},
                       {"s5", stand, .2},
                       {"s6", muse, .14}};

    // The box is that of the standing figure, so that a name stands close above it; weapons get room at the sides.
    Bounds wide = body;
    for (const Section& section : motion.sections)
        for (const Pixels& frame : section.frames)
            wide.add(frame);
    // The same to both sides of the middle, so that the figure stays centred, and at most 36 more
    // than half the body: a body 80 wide gets 76 each way at most.
    int half = std::min(std::max(side - wide.left, wide.right - side), (body.right - body.left) / 2 + 36);
    // What is raised more than 10 above the head is cut off.
    int top = std::max(wide.top, body.top - 10);
    // One cut for every picture, so that the feet stay in place from one section to the next.
    for (Section& section : motion.sections)
        for (Pixels& frame : section.frames)
            frame = cut(frame, side - half, top, 2 * half, body.bottom + 3 - top);
    return motion;
}

} // namespace art
