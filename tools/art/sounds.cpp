/*
 * Puts the tunes and bitmap fonts of a list in place. A tune is not copied: the row's look is read
 * as a list of files, the id found for its path chooses one, and a symbolic link to it is made. A
 * font is drawn with cairo, letter by letter, on one sheet, while the measures of each letter go
 * into a text beside it; both must come from the same numbers.
 */
#include "sounds.h"

#include "canvas.h"
#include "lettering.h"
#include "look.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <sstream>
#include <stdexcept>

namespace art {

namespace fs = std::filesystem;

void makeTune(const Row& row, const std::string& file) {
    std::istringstream in(row.look);
    std::vector<std::string> tunes(std::istream_iterator<std::string>(in), {});
    // An id that does not start with a number counts as 1. Numbers past the end start over: of
    // three tunes, number 5 takes index 4 % 3 = 1, the second.
    size_t number = size_t(std::max(1, std::atoi(Look("", row.path).id().c_str()))); // the first tune is number 1
    fs::path tune = fs::path("/usr/share/games/flare/mods/fantasycore") / tunes.at((number - 1) % tunes.size());
    if (!fs::exists(tune))
        throw std::runtime_error("the sound package has no " + tune.string());
    // A link cannot be made where something already lies; remove takes away an old link itself,
    // not the tune behind it.
    fs::remove(file);
    fs::create_symlink(tune, file);
}

void makeFont(const Row& row, const std::string& folder) {
    constexpr int first = 32, last = 126, columns = 16;
    int size = row.height, edge = std::max(1, size / 12), cell = size + 4 * edge;
    // The rows are rounded up: 95 letters need 110 / 16 = 6. Size 48 has edge 4 and cells of 64,
    // so its sheet is 1024 by 384.
    Canvas canvas(columns * cell, (last - first + columns) / columns * cell);
    cairo_t* cairo = canvas.cairo();
    cairo_select_font_face(cairo, numberFont, CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
    cairo_set_font_size(cairo, size);
    cairo_font_extents_t line;
    cairo_font_extents(cairo, &line);
    int lineHeight = int(std::ceil(line.ascent + line.descent)) + 2 * edge;

    std::string stem = row.path.substr(0, row.path.rfind('.')), name = stem.substr(stem.rfind('/') + 1);
    std::ofstream out(fs::path(folder) / row.path);
    out << "info face=\"" << name << "\" size=" << size
        << " bold=1 italic=0 unicode=1 smooth=1 padding=0,0,0,0 spacing=0,0\n"
        << "common lineHeight=" << lineHeight << " base=" << int(line.ascent) + edge << " scaleW=" << canvas.all().w
        << " scaleH=" << canvas.all().h << " pages=1 packed=0\n"
        << "page id=0 file=\"" << name << ".png\"\nchars count=" << last - first + 1 << "\n";
    Lettering style = lettering(Look(row.look, row.path).ground("gold"));
    for (int code = first; code <= last; ++code) {
        char letter[2] = {char(code), 0};
        cairo_set_font_size(cairo, size);
        cairo_text_extents_t extents;
        cairo_text_extents(cairo, letter, &extents);
        int x = (code - first) % columns * cell, y = (code - first) / columns * cell;
        int left = int(std::floor(extents.x_bearing)), top = int(std::floor(extents.y_bearing));
        int w = extents.width > 0 ? int(std::ceil(extents.width)) + 1 + 2 * edge : 0;
        int h = extents.height > 0 ? int(std::ceil(extents.height)) + 1 + 2 * edge : 0;
        // A space has no ink: nothing is drawn, but its line below still tells how far to advance.
        if (w) {
            cairo_new_path(cairo);
            // The ink begins one edge inside the cell, because half of the stroke of 2 * edge
            // falls outside the letter.
            cairo_move_to(cairo, x + edge - left, y + edge - top);
            cairo_text_path(cairo, letter);
            canvas.stroke(style.outline, 2 * edge);
            canvas.fill(style.paint);
        }
        // The baseline lies edge - top below the cell's y, so yoffset puts it at int(ascent) +
        // edge for each letter, which is the base given above.
        out << "char id=" << code << " x=" << x << " y=" << y << " width=" << w << " height=" << h
            << " xoffset=" << left << " yoffset=" << int(line.ascent) + top
            << " xadvance=" << int(std::lround(extents.x_advance)) + edge << " page=0 chnl=15\n";
    }
    save(canvas.pixels(), (fs::path(folder) / (stem + ".png")).string());
}

} // namespace art
