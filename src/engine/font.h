// Glyphs, made once for each font, size and style, and then drawn as parts of pictures.
#pragma once

#include "engine/texture.h"

#include <array>
#include <memory>
#include <string>
#include <unordered_map>

namespace engine {

struct Glyph {
    Frame frame; // none for a blank
    Rect box;    // what the frame covers, counted from the pen on the base line
    float advance = 0;
};

class Font {
  public:
    virtual ~Font() = default;
    const Glyph& glyph(char32_t character); // stays where it is as long as the font

    float ascent() const { return ascent_; } // from the upper edge of a line to its base line
    float lineHeight() const { return lineHeight_; }

  protected:
    Font() = default;
    virtual Glyph make(char32_t character) = 0;

    float ascent_ = 0;
    float lineHeight_ = 0;

  private:
    std::array<const Glyph*, 128> latin_{}; // most texts need no look-up
    std::unordered_map<char32_t, Glyph> glyphs_;
};

struct FontKey {
    std::string name;
    int size = 0; // of the letter M, in pixels
    int outline = 0;
    bool bold = false;

    friend auto operator<=>(const FontKey&, const FontKey&) = default;
};

namespace fonts {
// An outlined font has only the outlines; they fit around the glyphs of the same font without one. An unknown name
// means the default face, and what a face lacks comes from a Cyrillic or a Chinese one.
std::shared_ptr<Font> system(const FontKey& key);
std::shared_ptr<Font> bitmap(const std::string& file); // ".fnt"; empty glyphs when there is no such file
void drop();
} // namespace fonts

} // namespace engine
