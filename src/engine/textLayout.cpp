#include "engine/textLayout.h"

#include <algorithm>
#include <cmath>
#include <utf8.h>

namespace engine {

namespace {

constexpr char32_t REPLACEMENT = 0xFFFD;

// The next character; a broken one gives the replacement sign for each byte that starts none.
char32_t next(const char*& at, const char* end) {
    if (static_cast<unsigned char>(*at) < 0x80)
        return static_cast<char32_t>(*at++);
    const char* start = at;
    try {
        return static_cast<char32_t>(utf8::next(at, end));
    } catch (const utf8::exception&) {
        at = start + 1;
        return REPLACEMENT;
    }
}

bool breaksAnywhere(char32_t character) {
    return (character >= 0x2E80 && character <= 0xD7FF) || (character >= 0xF900 && character <= 0xFAFF) ||
           (character >= 0xFE30 && character <= 0xFE4F) || (character >= 0xFF00 && character <= 0xFFEF) ||
           (character >= 0x20000 && character <= 0x3FFFF);
}

// Puts the glyphs into lines, each pen at its place in the line.
class LineBreaker {
  public:
    LineBreaker(TextLayout& layout, float limit)
        : layout_(layout)
        , limit_(limit) {}

    void add(char32_t character, const Glyph& glyph) {
        bool blank = character == U' ';
        if (character == U'!' && break_.at == layout_.glyphs.size()) // some write a blank before it
            break_ = earlierBreak_;
        while (!blank && limit_ > 0 && x_ + glyph.advance > limit_ && layout_.glyphs.size() > lineStart_)
            wrap(character);
        layout_.glyphs.push_back({character, &glyph, {x_, 0}});
        x_ += glyph.advance;
        if (!blank)
            inkEnd_ = x_;
        if (blank || breaksAnywhere(character))
            markBreak();
    }

    void endLine() {
        endLineAt(layout_.glyphs.size(), limit_ > 0 ? inkEnd_ : x_);
        x_ = 0;
    }

  private:
    void markBreak() {
        earlierBreak_ = break_;
        break_ = {layout_.glyphs.size(), inkEnd_};
    }

    void wrap(char32_t character) {
        if (breaksAnywhere(character) || break_.at <= lineStart_) {
            endLine();
            return;
        }
        // The word begun since the last possible break moves to the next line.
        size_t word = break_.at;
        float end = x_;
        endLineAt(word, break_.width);
        float moved = word < layout_.glyphs.size() ? layout_.glyphs[word].pen.x : end;
        for (size_t i = word; i < layout_.glyphs.size(); ++i)
            layout_.glyphs[i].pen.x -= moved;
        x_ = inkEnd_ = end - moved;
    }

    void endLineAt(size_t end, float width) {
        layout_.lines.push_back({lineStart_, end, width, {}});
        lineStart_ = end;
        inkEnd_ = 0;
        break_ = earlierBreak_ = {end, 0};
    }

    TextLayout& layout_;
    float limit_;
    float x_ = 0;
    float inkEnd_ = 0; // without the blanks at the end, which count where nothing wraps
    size_t lineStart_ = 0;
    struct Break {
        size_t at = 0;
        float width = 0; // of the line that ends there
    } break_, earlierBreak_;
};

} // namespace

void layOut(TextLayout& layout, Font& font, std::string_view text, Size box, Align align, VerticalAlign vertical) {
    layout.glyphs.clear();
    layout.lines.clear();
    layout.glyphs.reserve(text.size());
    LineBreaker breaker(layout, box.width);
    const char* end = text.data() + text.size();
    for (const char* at = text.data(); at != end;) {
        char32_t character = next(at, end);
        if (character == U'\n')
            breaker.endLine();
        else if (character >= U' ' || character == U'\t') // other control characters show as nothing
            breaker.add(character == U'\t' ? U' ' : character, font.glyph(character == U'\t' ? U' ' : character));
    }
    breaker.endLine();

    float widest = 0;
    for (const auto& line : layout.lines)
        widest = std::max(widest, line.width);
    float height = font.lineHeight() * static_cast<float>(layout.lines.size());
    layout.size = {box.width > 0 ? box.width : widest, box.height > 0 ? box.height : height};

    float room = layout.size.height - height;
    float top = layout.size.height - (vertical == VerticalAlign::Top      ? 0
                                      : vertical == VerticalAlign::Center ? std::floor(room / 2)
                                                                          : room);
    for (auto& line : layout.lines) {
        float spare = layout.size.width - line.width;
        line.start.x = align == Align::Left ? 0 : align == Align::Center ? std::floor(spare / 2) : spare;
        line.start.y = top - font.ascent();
        top -= font.lineHeight();
        for (size_t i = line.first; i < line.end; ++i)
            layout.glyphs[i].pen = layout.glyphs[i].pen + line.start;
    }
}

void TextLayout::growBy(float rim) {
    for (auto& glyph : glyphs)
        glyph.pen = glyph.pen + Vec2{rim, rim};
    for (auto& line : lines)
        line.start = line.start + Vec2{rim, rim};
    size = {size.width + 2 * rim, size.height + 2 * rim};
}

} // namespace engine
