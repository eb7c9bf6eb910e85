/*
 * Finds the picture that a description's words stand for and draws it. A table, filled by
 * Emblems::read and shared by all lookups, pairs phrases with sources; it has to be read before
 * anything is asked, or nothing is found. A lookup takes the first entry that fits and follows
 * entries that refer to other phrases. The opening words of the source then decide how draw goes
 * on: with letters, a hoard, files of the package, a gem or outlines painted in layers.
 */
#include "emblem.h"

#include "gem.h"
#include "hoard.h"
#include "lettering.h"
#include "list.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <stdexcept>

namespace art {

namespace {

struct Entry {
    std::string phrase, source;
    std::vector<std::string> ids; // for pictures with one of these in their names; none: for all
};
// Lookups hand out pointers into this vector, so reading another table makes those taken earlier
// invalid.
std::vector<Entry> entries; // the longest phrase first, and the special before the general

struct Layer {
    Colour colour;
    std::string path;
};

// "gold M10 20 L30 40 Z; red O50 50 20 20": the letters are those of SVG paths, O is an ellipse, the box is 100 x 100.
// Another colour for the first layer holds for all that are painted like it.
std::vector<Layer> layersOf(const std::string& source, std::optional<Colour> first) {
    std::vector<Layer> layers;
    std::string likeFirst;
    std::istringstream in(source);
    for (std::string layer; std::getline(in, layer, ';');) {
        // The first word is the colour and the rest, from the blank on, is the path.
        size_t start = layer.find_first_not_of(' '), end = layer.find(' ', start);
        std::string name = layer.substr(start, end - start);
        if (layers.empty())
            likeFirst = name;
        bool dark = name.starts_with("dark-"), light = name.starts_with("light-");
        Colour colour = colourNamed(dark ? name.substr(5) : light ? name.substr(6) : name);
        if (dark)
            colour = colour.darker(.5);
        if (light)
            colour = colour.lighter(.5);
        // Names are compared with their prefix: when green is asked for, "gold ...; dark-gold ...;
        // gold ..." gives green for the first and third layer, while the second stays dark gold.
        layers.push_back({name == likeFirst && first ? *first : colour, layer.substr(end)});
    }
    return layers;
}

// Only lays the path, scaled from 100 x 100 to the box; the caller strokes or fills it. The path
// before it is dropped.
void trace(Canvas& canvas, const std::string& path, Box box) {
    cairo_t* cairo = canvas.cairo();
    auto x = [&](double v) { return box.x + v * box.w / 100; };
    auto y = [&](double v) { return box.y + v * box.h / 100; };
    cairo_new_path(cairo);
    std::istringstream in(path);
    for (char step; in >> step;) {
        // An ellipse has its centre and two radii: "O50 50 20 20" starts at 30, 30 and takes 40
        // percent of the box each way, hence the division by 50.
        double v[6];
        int count = step == 'C' ? 6 : step == 'O' ? 4 : step == 'Z' ? 0 : 2;
        for (int i = 0; i < count; ++i)
            in >> v[i];
        if (step == 'M')
            cairo_move_to(cairo, x(v[0]), y(v[1]));
        else if (step == 'L')
            cairo_line_to(cairo, x(v[0]), y(v[1]));
        else if (step == 'C')
            cairo_curve_to(cairo, x(v[0]), y(v[1]), x(v[2]), y(v[3]), x(v[4]), y(v[5]));
        else if (step == 'O')
            canvas.ellipse({x(v[0] - v[2]), y(v[1] - v[3]), v[2] * box.w / 50, v[3] * box.h / 50});
        else if (step == 'Z')
            cairo_close_path(cairo);
        else
            throw std::runtime_error("unknown step in the outline " + path);
    }
}

void drawLayers(Canvas& canvas, const std::vector<Layer>& layers, Box box) {
    // A box of 40 gets a line of 2.8; from about 72 on it stays at 5. The inset below leaves room
    // for the half of the line that lies outside the shape.
    double line = std::clamp(box.w * .07, 1.4, 5.);
    box = box.inset(line / 2 + .3);
    // All outlines come before all fills, so layers that touch look like one body with a dark edge
    // around it. The small shift makes the edge heavier below.
    for (const Layer& layer : layers) {
        trace(canvas, layer.path, box.moved(0, line * .3));
        canvas.stroke(Colour(0x1a0c04, .9), line);
    }
    for (const Layer& layer : layers) {
        trace(canvas, layer.path, box);
        Colour c = layer.colour;
        canvas.fill({{0, c.lighter(.55)}, {.45, c.lighter(.08)}, {1, c.darker(.35)}});
        // Clipped to its own shape, the stroke shows only its inner half, a rim that is light
        // above and dark below. The clip must be gone before the next layer.
        canvas.save();
        canvas.clip();
        canvas.stroke(Paint(c.lighter(.8).faded(.7), c.darker(.6).faded(.5)), line * .5);
        canvas.restore();
    }
    cairo_new_path(canvas.cairo());
}

// "the red pill" stands for what another phrase shows, "the red pill on a parchment sheet" for two of them.
constexpr std::string_view another = "the ", on = " on a ";

// The order of the entries decides, as the first that fits is taken. "none" ends the search with
// nothing, so a long phrase can keep a shorter one within it from being found.
const Entry* entryOf(const Look& look) {
    for (const Entry& entry : entries)
        if ((entry.ids.empty() || std::ranges::find(entry.ids, look.id()) != entry.ids.end()) && look.has(entry.phrase))
            return entry.source == "none" ? nullptr : &entry;
    return nullptr;
}

// The entry belongs to this look, whose text may have been replaced on the way to it.
struct Found {
    Look look;
    const Entry* entry;
};
// Splits "the red pill on a parchment sheet" into "red pill" for the upper and "parchment sheet"
// for the lower look. Any other source gives nothing.
std::optional<std::pair<Look, Look>> pairOf(const Found& found) {
    size_t at =
        found.entry && found.entry->source.starts_with(another) ? found.entry->source.find(on) : std::string::npos;
    if (at == std::string::npos)
        return {};
    Look upper = found.look, lower = found.look;
    upper.text = found.entry->source.substr(another.size(), at - another.size());
    lower.text = found.entry->source.substr(at + on.size());
    return std::pair{upper, lower};
}
// Goes from reference to reference until a source shows something itself, is a pair or isn't
// found. Only the text is replaced, the name stays. The entries must not refer to each other in a
// circle, or this doesn't end.
Found found(Look look) {
    const Entry* entry = entryOf(look);
    while (entry && entry->source.starts_with(another) && entry->source.find(on) == std::string::npos) {
        look.text = entry->source.substr(another.size());
        entry = entryOf(look);
    }
    return {look, entry};
}

// "green arrow pointing up": an outline takes the colour that stands before its name.
std::optional<Colour> colourBefore(const std::string& phrase, const std::string& text) {
    // In "a green arrow" with the phrase "arrow", this leaves "a green", and the last word is the
    // colour. Where no blank is found, npos + 1 wraps to 0 and the whole rest is taken.
    std::string before = text.substr(0, text.find(phrase));
    before = before.substr(0, before.find_last_not_of(' ') + 1);
    std::string colour = before.substr(before.rfind(' ') + 1);
    return isColour(colour) ? std::optional(colourNamed(colour)) : std::nullopt;
}

// Icons are painted on black, with a thin frame around it.
bool isIcon(const std::string& name) { return name.starts_with("attacks/") || name.starts_with("icons/"); }
Pixels insideOf(const Pixels& icon) {
    constexpr int frame = 5;
    return cut(icon, frame, frame, icon.width - 2 * frame, icon.height - 2 * frame);
}

} // namespace

// "@12,40,96" is a square with sides of 96 whose upper left corner is at 12, 40.
Box partOf(const std::string& description) {
    int x, y, side;
    if (std::sscanf(description.c_str(), "@%d,%d,%d", &x, &y, &side) != 3)
        throw std::runtime_error("not a part of a picture: " + description);
    return {double(x), double(y), double(side), double(side)};
}

// Loads what is described as a name, then perhaps "@x,y,side" for a part and "#" with a
// hexadecimal colour that replaces red.
Pixels picked(const std::string& described) {
    size_t colour = described.find('#');
    const std::string name = described.substr(0, colour);
    size_t at = name.find('@');
    Pixels picture = load(name.substr(0, at));
    if (colour != described.npos)
        picture = withRedAs(picture, uint32_t(std::stoul(described.substr(colour + 1), nullptr, 16)));
    // The frame has to go first, so that the black ground reaches the edge. For icons the numbers
    // after "@" therefore count from inside the frame.
    if (isIcon(name))
        picture = withoutBlackGround(insideOf(picture));
    if (isIcon(name) || (name.starts_with("portraits/") && at == name.npos))
        picture = withSoftEdges(picture);
    // A part is returned exactly as it was cut, neither trimmed nor doubled.
    if (at != name.npos) {
        Box part = partOf(name.substr(at));
        return cut(picture, int(part.x), int(part.y), int(part.w), int(part.h));
    }
    // Doubled only if both sides are below 40: 30 x 30 becomes 60 x 60, 30 x 50 stays.
    picture = trimmed(picture);
    return picture.width < 40 && picture.height < 40 ? scaledTwice(picture) : picture;
}

void Emblems::read(const std::string& file) {
    for (auto& cells : readTable(file))
        entries.push_back(
            {cells.at(0), cells.at(1), cells.size() > 2 ? wordsAndRanges(cells[2]) : std::vector<std::string>{}});
    // Sorted again after each file, since entries of several tables may mix. Of phrases equally
    // long, those with ids come first; the rest keep the order in which they were read.
    std::ranges::stable_sort(entries, std::greater(),
                             [](const Entry& entry) { return std::pair(entry.phrase.size(), !entry.ids.empty()); });
}

// Null if nothing fits or the entry says "none". For a pair it is the source that names both.
const std::string* Emblems::sourceOf(const Look& look) {
    const Entry* entry = found(look).entry;
    return entry ? &entry->source : nullptr;
}

// Text and source of what is shown, with a tab between them; a pair gives this for the upper and
// then for the lower picture.
std::string Emblems::originOf(const Look& look) {
    Found shown = found(look);
    if (auto both = pairOf(shown))
        return originOf(both->first) + "\t" + originOf(both->second);
    return shown.entry ? shown.look.text + "\t" + shown.entry->source : "";
}

// Chooses one of the alternatives between "|" by the look's own pick; blanks before each are
// dropped.
std::string Emblems::oneOf(const std::string& source, const Look& look) {
    std::vector<std::string> choices;
    std::istringstream in(source);
    for (std::string choice; std::getline(in, choice, '|');)
        choices.push_back(choice.substr(choice.find_first_not_of(' ')));
    return choices[look.pick(choices.size())];
}

bool Emblems::draw(Canvas& canvas, const Look& asked, Box box, bool framed) {
    Found shown = found(asked);
    // The lower picture fills the box and must be painted first; the upper one lies on it at 68
    // percent of the size. If the lower isn't found, the upper isn't tried.
    if (auto both = pairOf(shown))
        return draw(canvas, both->second, box) && draw(canvas, both->first, box.inset(box.w * .16, box.h * .16));
    const auto& [look, entry] = shown;
    if (!entry)
        return false;
    std::string source = oneOf(entry->source, look);
    if (source.starts_with("letter ")) {
        Lettering style = lettering(colourBefore(entry->phrase, look.text).value_or(colourNamed("gold")));
        style.font = numberFont;
        style.edge = .08;
        write(canvas, source.substr(7), framed ? box.inset(box.w * .15) : box.square(), style);
    } else if (source.starts_with("sign ")) {
        canvas.glow(box.midX(), box.midY(), box.w * .55, Colour(0x50a0ff, .85));
        canvas.ellipse(box.inset(box.w * .06)).stroke(Colour(0xbfe0ff, .9), 2);
        Lettering style = lettering(colourNamed("white"));
        style.font = "DejaVu Sans";
        style.outline = Colour(0x123a80);
        write(canvas, source.substr(5), box.inset(box.w * .2), style);
    } else if (source.starts_with("hoard")) {
        // How rich it is; otherwise the name tells its place in the shop, or how many coins it is.
        const int number = std::atoi(source == "hoard" ? look.name.c_str() : source.c_str() + 6);
        // Numbers above richest are counts of coins, and each doubling adds two steps: 96 coins
        // would give 2 * log2(8) = 6.
        drawHoard(canvas, box, number <= richest ? number : int(2 * std::log2(number / 12.)));
    } else if (source.find('/') != source.npos) {
        // With five pictures, a rising source shows the third for a name starting with 3 and the
        // fifth for 9; a name without a number gets the first.
        bool rising = source.starts_with("rising ");
        auto names = matching(rising ? source.substr(7) : source);
        if (names.empty())
            throw std::runtime_error("the art package has nothing like " + source);
        // A higher number in the file's name shows a richer picture.
        size_t which = rising ? std::min<size_t>(std::max(1, std::atoi(look.name.c_str())), names.size()) - 1
                              : look.pick(names.size());
        std::string name = names[which];
        // A framed icon is loaded directly instead of through picked, so it keeps its black ground
        // and covers the whole box.
        if (framed && isIcon(name))
            canvas.cover(insideOf(load(name)), box);
        else if (framed && name.find('@') != name.npos) // a face looks out of its frame
            canvas.cover(picked(name), box);
        else if (name.find('@') != name.npos)
            canvas.picture(withSoftEdges(picked(name)), box);
        else
            canvas.picture(picked(name), framed ? box.inset(box.w * .1) : box);
    } else {
        // Without a colour before the phrase a gem is blue, while outlines keep the colours of
        // their source.
        auto colour = colourBefore(entry->phrase, look.text);
        Box room = framed ? box.inset(box.w * .17).square() : box.square();
        if (source.starts_with("gem "))
            drawGem(canvas, room, colour.value_or(colourNamed("blue")), std::stoi(source.substr(4)));
        else
            drawLayers(canvas, layersOf(source, colour), room);
    }
    return true;
}

} // namespace art
