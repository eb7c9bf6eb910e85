// Where the glyphs of a text stand: lines, wrapping, alignment.
#pragma once

#include "engine/font.h"
#include "engine/label.h"

#include <string_view>
#include <vector>

namespace engine {

struct TextLayout {
    struct Placed {
        char32_t character;
        const Glyph* glyph;
        Vec2 pen; // from the lower left corner of the text's box
    };
    struct Line {
        size_t first = 0;
        size_t end = 0;
        float width = 0;
        Vec2 start; // of its base line
    };

    std::vector<Placed> glyphs;
    std::vector<Line> lines; // at least one
    Size size;

    void growBy(float rim); // on every side, for an outline
};

// A box of width 0 is as wide as the widest line and breaks only at line feeds; one of height 0 grows with the lines.
// Lines break at blanks and anywhere in Chinese; a word wider than the box breaks where it is full.
void layOut(TextLayout& layout, Font& font, std::string_view text, Size box = {}, Align align = Align::Left,
            VerticalAlign vertical = VerticalAlign::Top);

} // namespace engine
