#include "engine/font.h"

#include "engine/files.h"
#include "engine/log.h"

#include <SDL_ttf.h>
#include <algorithm>
#include <map>
#include <sstream>
#include <stdexcept>
#include <utility>

namespace engine {

const Glyph& Font::glyph(char32_t character) {
    if (character < latin_.size() && latin_[character])
        return *latin_[character];
    auto known = glyphs_.find(character);
    if (known == glyphs_.end())
        known = glyphs_.emplace(character, make(character)).first;
    if (character < latin_.size())
        latin_[character] = &known->second;
    return known->second;
}

namespace {

struct FaceFile {
    std::string name;
    int face = 0; // some files hold several
    bool isBold = false;
};

const std::vector<FaceFile> PLAIN = {{"Cabin-Medium.otf"}, {"Lato-Medium.ttf"}};
const std::vector<FaceFile> BOLD = {{"Cabin-Bold.otf", 0, true}, {"Lato-Bold.ttf", 0, true}};
// Where the main face lacks a character, these are asked in turn.
const std::vector<FaceFile> CYRILLIC = {{"Lato-Semibold.ttf"}, {"Lato-Medium.ttf"}};
const std::vector<FaceFile> CHINESE = {{"NotoSansCJK-Regular.ttc", 2}, {"wqy-microhei.ttc"}};

std::string pathOf(const std::string& file) {
    std::string path = files::find("fonts/" + file);
    if (files::exists(path))
        return path;
    for (const char* folder : {"opentype/cabin", "truetype/lato", "opentype/noto", "truetype/wqy"}) {
        path = std::string("/usr/share/fonts/") + folder + "/" + file;
        if (files::exists(path))
            return path;
    }
    return "";
}

struct CloseFace {
    void operator()(TTF_Font* face) const { TTF_CloseFont(face); }
};
using Face = std::unique_ptr<TTF_Font, CloseFace>;

// The first of the files that there is; none without any.
Face openFace(const std::vector<FaceFile>& wanted, const FontKey& key) {
    for (const FaceFile& file : wanted) {
        std::string path = pathOf(file.name);
        if (path.empty())
            continue;
        Face face(TTF_OpenFontIndex(path.c_str(), std::max(1, key.size), file.face));
        if (!face)
            continue;
        if (key.bold && !file.isBold)
            TTF_SetFontStyle(face.get(), TTF_STYLE_BOLD);
        TTF_SetFontOutline(face.get(), key.outline);
        return face;
    }
    return nullptr;
}

Face openMainFace(const FontKey& key) {
    if (Face own = openFace({{key.name}, {key.name + ".ttf"}, {key.name + ".otf"}}, key))
        return own;
    if (Face face = key.bold ? openFace(BOLD, key) : nullptr)
        return face;
    return openFace(PLAIN, key);
}

constexpr char32_t MISSING = 0xFFFD;
constexpr int RIM = 1; // clear pixels around a glyph: scaled text would lose the edges of its strokes

class SystemFont : public Font {
  public:
    explicit SystemFont(const FontKey& key)
        : key_(key)
        , face_(openMainFace(key)) {
        if (!face_ && !(face_ = openFace(CHINESE, key)))
            throw std::runtime_error("no font file: neither in fonts/ nor in the system");
        ascent_ = static_cast<float>(TTF_FontAscent(face_.get()) - key.outline);
        lineHeight_ = static_cast<float>(TTF_FontLineSkip(face_.get()));
    }

  private:
    Glyph make(char32_t character) override {
        TTF_Font* face = faceWith(character);
        if (!face && character != MISSING)
            return glyph(MISSING); // one picture for all that no font has
        if (!face)
            face = face_.get();
        int left = 0, right = 0, bottom = 0, top = 0, advance = 0;
        TTF_GlyphMetrics32(face, character, &left, &right, &bottom, &top, &advance);
        Glyph glyph;
        glyph.advance = static_cast<float>(advance);
        SDL_Surface* surface = TTF_RenderGlyph32_Blended(face, character, {255, 255, 255, 255});
        if (!surface)
            return glyph;
        // The picture is as high as a line; only the glyph itself is worth keeping.
        SDL_Rect ink{std::max(0, left), std::max(0, TTF_FontAscent(face) - top), right - left, top - bottom};
        SDL_Rect whole{0, 0, surface->w, surface->h};
        if (SDL_IntersectRect(&ink, &whole, &ink) && character != U' ')
            glyph.frame = wholeOf(cut(surface, ink));
        SDL_FreeSurface(surface);
        // Outlined glyphs are counted from the outline's lower left corner.
        glyph.box = {static_cast<float>(left - key_.outline - RIM), static_cast<float>(bottom - key_.outline - RIM),
                     static_cast<float>(ink.w + 2 * RIM), static_cast<float>(ink.h + 2 * RIM)};
        return glyph;
    }

    TTF_Font* faceWith(char32_t character) { // none where no font has it
        if (TTF_GlyphIsProvided32(face_.get(), character))
            return face_.get();
        for (Other& other : others_) {
            if (!std::exchange(other.isTried, true))
                other.face = openFace(other.files, key_);
            if (other.face && TTF_GlyphIsProvided32(other.face.get(), character))
                return other.face.get();
        }
        return nullptr;
    }

    static Ref<Texture> cut(SDL_Surface* surface, const SDL_Rect& part) {
        constexpr uint32_t WHITE = 0x00ffffff, OPACITY = 0xff000000;
        const int width = part.w + 2 * RIM, height = part.h + 2 * RIM;
        std::vector<uint32_t> pixels(static_cast<size_t>(width) * static_cast<size_t>(height), WHITE);
        for (int y = 0; y < part.h; ++y) {
            auto* from = reinterpret_cast<const uint32_t*>(static_cast<const uint8_t*>(surface->pixels) +
                                                           static_cast<ptrdiff_t>(part.y + y) * surface->pitch);
            uint32_t* to = pixels.data() + static_cast<ptrdiff_t>(y + RIM) * width + RIM;
            for (int x = 0; x < part.w; ++x)
                to[x] |= from[part.x + x] & OPACITY;
        }
        return Texture::fromPixels(width, height, pixels.data());
    }

    struct Other {
        const std::vector<FaceFile>& files;
        Face face;
        bool isTried = false;
    };

    FontKey key_;
    Face face_;
    std::array<Other, 2> others_{{{CYRILLIC, nullptr}, {CHINESE, nullptr}}};
};

// The plain-text form: lines of a word and what belongs to it, as in: char id=65 x=0 y=0 width=12 ...
class BitmapFont : public Font {
  public:
    explicit BitmapFont(const std::string& file) {
        auto content = files::read(files::find(file));
        if (!content)
            log("no font {}", file);
        std::istringstream lines(content.value_or(""));
        for (std::string line; std::getline(lines, line);)
            take(line, file.substr(0, file.rfind('/') + 1));
    }

  private:
    void take(const std::string& line, const std::string& folder) {
        if (line.starts_with("common ")) {
            lineHeight_ = number(line, "lineHeight");
            ascent_ = number(line, "base");
        } else if (line.starts_with("page ")) {
            pages_[value(line, "id")] = textures::load(folder + value(line, "file"));
        } else if (line.starts_with("char ")) {
            Glyph glyph;
            float width = number(line, "width"), height = number(line, "height");
            if (width > 0 && height > 0)
                glyph.frame = {pages_[value(line, "page")], {number(line, "x"), number(line, "y"), width, height}};
            glyph.box = {number(line, "xoffset"), ascent_ - number(line, "yoffset") - height, width, height};
            glyph.advance = number(line, "xadvance");
            drawn_[static_cast<char32_t>(number(line, "id"))] = std::move(glyph);
        }
    }

    static std::string value(const std::string& line, const std::string& name) {
        size_t start = line.find(" " + name + "=");
        if (start == std::string::npos)
            return "";
        start += name.size() + 2;
        bool quoted = start < line.size() && line[start] == '"';
        size_t from = start + (quoted ? 1 : 0);
        return line.substr(from, line.find_first_of(quoted ? "\"" : " \r", from) - from);
    }
    static float number(const std::string& line, const std::string& name) {
        return std::strtof(value(line, name).c_str(), nullptr);
    }

    Glyph make(char32_t character) override {
        auto drawn = drawn_.find(character);
        return drawn == drawn_.end() ? Glyph{} : drawn->second;
    }

    std::map<std::string, Ref<Texture>> pages_;
    std::unordered_map<char32_t, Glyph> drawn_;
};

std::map<FontKey, std::shared_ptr<Font>> systemFonts;
std::map<std::string, std::shared_ptr<Font>> bitmapFonts;

} // namespace

namespace fonts {

std::shared_ptr<Font> system(const FontKey& key) {
    auto& font = systemFonts[key];
    if (!font) {
        if (!TTF_WasInit())
            TTF_Init();
        font = std::make_shared<SystemFont>(key);
    }
    return font;
}

std::shared_ptr<Font> bitmap(const std::string& file) {
    auto& font = bitmapFonts[file];
    if (!font)
        font = std::make_shared<BitmapFont>(file);
    return font;
}

void drop() {
    systemFonts.clear();
    bitmapFonts.clear();
}

} // namespace fonts

} // namespace engine
