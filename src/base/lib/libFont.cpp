/*
 * Estimates text sizes from a few real measurements, which stay in static maps by font and
 * whole-number size. The averages of narrow and wide characters drive the wrapping and the
 * functions built on it, while charSize and subString use a finer grouping by letter shape. Texts
 * are walked with takeCharacter, which removes one UTF-8 character at a time, so that no cut falls
 * inside a character.
 */
#include "base/lib/libFont.h"

#include "base/common/GameString.h"

#include <cmath>
#include <map>
#include <unordered_map>

namespace libFont {

namespace {

// In UTF-8 a first byte of 128 or more means a character beyond ASCII, so an accented letter
// counts as wide too. The cast matters because char may be signed and would then never reach 128.
bool isWide(char first) { return static_cast<unsigned char>(first) >= 128; }

// Key of the caches. Callers cut the size to a whole number, so 20.4 and 20.9 share the entry for
// 20.
struct FontSize {
    std::string font;
    int size;
    friend auto operator<=>(const FontSize&, const FontSize&) = default;
};

Size measured(const std::string& text, const FontSize& of) {
    return engine::Label::measure(text, {.font = of.font, .size = static_cast<float>(of.size)});
}

struct Averages {
    float lineHeight, narrow, wide;
};

const Averages& averages(const std::string& font, float size) {
    static std::map<FontSize, Averages> known;
    FontSize key{font, static_cast<int>(size)};
    auto entry = known.find(key);
    if (entry == known.end()) {
        static const std::string narrow = "ABCDEFGHIGKLMNopqrstuvwxyz1234567890";
        const std::string& wide = text("IDS_FONT_12_TEST");
        Averages found{measured(text("IDS_OK"), key).height,
                       measured(narrow, key).width / static_cast<float>(narrow.size()), 0};
        // The wide sample has several bytes to a character and must be divided by its characters;
        // the narrow one is ASCII, where bytes do. If the sample text is empty, the font size
        // stands in and nothing is divided by zero.
        found.wide = wide.empty() ? size : measured(wide, key).width / static_cast<float>(stringLength(wide));
        entry = known.emplace(key, found).first;
    }
    // Entries of a std::map stay where they are when others are added, so the reference stays
    // good.
    return entry->second;
}

struct Wrapped {
    int lines = 1;
    float widest = 0;
};

// Breaks between any two characters, without regard to words, as soon as another wide one would
// not fit. With width 50 and wide characters of 20, the pen reaches 40 after two and the line
// ends, so five of them take 3 lines. An empty text counts as one line.
Wrapped wrap(std::string_view text, float width, const Averages& average) {
    Wrapped result;
    float pen = 0;
    while (!text.empty()) {
        char first = takeCharacter(text).front();
        if (first == '\n') {
            pen = 0;
            ++result.lines;
        } else {
            pen += isWide(first) ? average.wide : average.narrow;
        }
        // Has to come before the pen goes back to 0 below, or the width of a full line would be
        // lost.
        result.widest = std::max(result.widest, pen);
        if (width < pen + average.wide) {
            pen = 0;
            ++result.lines;
        }
    }
    return result;
}

// Letters of about the same shape share the size of one of them.
std::string sampleOf(std::string_view character) {
    char c = character.front();
    if (isWide(c))
        return std::string(character);
    if (c >= '0' && c <= '9')
        return "9";
    if (c >= 'A' && c <= 'Z')
        return std::string_view("IMW").find(c) != std::string_view::npos    ? std::string(1, c)
               : std::string_view("HNOQ").find(c) != std::string_view::npos ? "H"
                                                                            : "A";
    // Whatever has no group of its own ends up here as well: a blank or a comma counts like "a".
    return std::string_view("imwl").find(c) != std::string_view::npos        ? std::string(1, c)
           : std::string_view("hbdgnopqu").find(c) != std::string_view::npos ? "h"
                                                                             : "a";
}

} // namespace

float lineHeightOfFont(const std::string& font, float size) { return averages(font, size).lineHeight; }
float wordWidth(const std::string& font, float size) { return averages(font, size).narrow; }
float wideWordWidth(const std::string& font, float size) { return averages(font, size).wide; }
float stringWidth(const std::string& text) { return measured(text, {FONT_NAME, static_cast<int>(FONT_SM_SIZE)}).width; }

Size stringSize(const std::string& text, float width, const std::string& font, float size) {
    const Averages& average = averages(font, size);
    int lines = wrap(text, width, average).lines;
    // Several lines report the full width, even if none of them fills it; stringMinSize gives the
    // widest line instead.
    return {lines == 1 ? stringWidth(text) : width, static_cast<float>(lines) * average.lineHeight};
}

Size stringMinSize(const std::string& text, float width, const std::string& font, float size) {
    const Averages& average = averages(font, size);
    Wrapped wrapped = wrap(text, width, average);
    // A width smaller than a single character lets the line run over it, hence the cap.
    return {std::min(width, wrapped.widest), static_cast<float>(wrapped.lines) * average.lineHeight};
}

std::string stringWithWidth(const std::string& text, float width, const std::string& font, float size) {
    const Averages& average = averages(font, size);
    // Not even the first character fits, so the result is empty; whoever wraps a text in a loop
    // has to expect that.
    if (text.empty() || width < (isWide(text.front()) ? average.wide : average.narrow))
        return "";
    std::string_view rest = text;
    // Room for one more wide character is kept free. With width 50, wide 20 and narrow 10, four
    // narrow characters are taken: at pen 40 another 20 would pass the limit.
    for (float pen = 0; !rest.empty() && width >= pen + average.wide;) {
        char first = takeCharacter(rest).front();
        if (first == '\n')
            break;
        pen += isWide(first) ? average.wide : average.narrow;
    }
    // Reached when a narrow first character fits but the width is less than that of a wide one, so
    // the loop above took nothing.
    if (rest.size() == text.size()) // one character always goes, or whoever wraps the text would never end
        takeCharacter(rest);
    return text.substr(0, text.size() - rest.size());
}

int64_t stringLength(const std::string& text) {
    int64_t length = 0;
    for (std::string_view rest = text; !rest.empty(); ++length)
        takeCharacter(rest);
    return length;
}

// Two ASCII letters and one wide character make 4 here, but 3 in stringLength.
int64_t stringLength2(const std::string& text) {
    int64_t length = 0;
    for (std::string_view rest = text; !rest.empty();)
        length += isWide(takeCharacter(rest).front()) ? 2 : 1;
    return length;
}

std::string spaceStringWithWidth(float width, const std::string& font, float size) {
    float blank = wordWidth(font, size);
    // Rounds up for whole-number widths, so that the blanks cover at least the width asked for:
    // width 25 with blanks of 10 gives 34 / 10, so 3. A blank counts as an average narrow
    // character.
    return blank > 0 && width > 0 ? std::string(static_cast<size_t>((width + blank - 1) / blank), ' ') : "";
}

// The first byte tells the length: from 0xF0 four bytes, from 0xE0 three, from 0xC0 two, otherwise
// one. The text must not be empty, since its front is read. A character cut short at the end
// yields the bytes that are left. The result points into the caller's text and lives no longer
// than it.
std::string_view takeCharacter(std::string_view& text) {
    auto first = static_cast<unsigned char>(text.front());
    size_t length = first >= 0xF0 ? 4 : first >= 0xE0 ? 3 : first >= 0xC0 ? 2 : 1;
    std::string_view character = text.substr(0, length);
    text.remove_prefix(character.size());
    return character;
}

float characterWidth(std::string_view character, const std::string& font, float size) {
    static std::map<FontSize, std::unordered_map<std::string, float>> known;
    FontSize of{font, static_cast<int>(size)};
    // One lookup both finds the entry and makes a missing one; isNew tells whether it still has to
    // be measured.
    auto [entry, isNew] = known[of].try_emplace(std::string(character));
    if (isNew)
        entry->second = measured(entry->first, of).width;
    return entry->second;
}

Size charSize(std::string_view character, const std::string& font, float size) {
    static std::map<std::pair<FontSize, std::string>, Size> known;
    if (character.empty())
        return {};
    FontSize of{font, static_cast<int>(size)};
    std::string sample = sampleOf(character);
    // Wide characters share one entry per font and size, so the first one asked for sets the size
    // of those that follow.
    auto [entry, isNew] = known.try_emplace({of, isWide(character.front()) ? "wide" : sample});
    if (isNew)
        entry->second = measured(sample, of);
    return entry->second;
}

std::pair<std::string, std::string> subString(const std::string& text, float width, const std::string& font,
                                              float size) {
    std::string_view rest = text;
    for (float used = 0; !rest.empty();) {
        // Each character is tried on a copy, and rest moves on only if it fits. At width 25 with
        // characters of 10, the third would make 30, so it opens the second piece. If the very
        // first is too wide, the first piece is empty.
        std::string_view after = rest;
        used += charSize(takeCharacter(after), font, size).width;
        if (used > width)
            break;
        rest = after;
    }
    return {text.substr(0, text.size() - rest.size()), std::string(rest)};
}

} // namespace libFont
