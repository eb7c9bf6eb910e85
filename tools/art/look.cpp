/*
 * Reads a picture's description in plain words and answers questions about it. The constructor
 * parts the words to be painted from the rest, so that a colour named in a title isn't taken for
 * the picture's own. The questions about colours and numbers cut that rest into words and go by
 * what stands next to what, giving the caller's default when nothing fits; id and pick go by the
 * file name alone.
 */
#include "look.h"

#include <cctype>
#include <map>
#include <sstream>

namespace art {

namespace {

// Names with a hyphen can be found because wordsOf counts it as part of a word.
const std::map<std::string, uint32_t> colours = {
    {"amber", 0xc77f1c},  {"black", 0x16120f},      {"blue", 0x2b62a8},       {"bronze", 0xb07c3a},
    {"brown", 0x7a4620},  {"gold", 0xe9b746},       {"golden", 0xe9b746},     {"felt", 0x24502e},
    {"green", 0x3f8a34},  {"grey", 0x7d7a76},       {"ivory", 0xf0e4c8},      {"olive", 0x6f7434},
    {"orange", 0xd0661c}, {"purple", 0x7c3fa6},     {"red", 0xa92a1e},        {"silver", 0xc3ccd6},
    {"slate", 0x2e3946},  {"steel", 0x8c98a6},      {"stone", 0x8b8478},      {"teal", 0x1f7d78},
    {"umber", 0x4a3220},  {"violet", 0x6a3c9c},     {"walnut", 0x4a2c18},     {"white", 0xf7f2e6},
    {"yellow", 0xf0c52c}, {"night-blue", 0x1c2a52}, {"near-black", 0x1a1411}, {"wood", 0x5d3a1e},
    {"wooden", 0x5d3a1e}, {"parchment", 0xead39c},
};

std::vector<std::string> wordsOf(const std::string& text) {
    std::vector<std::string> words;
    std::string word;
    // The added space ends the last word. Commas and colons stay as a word of their own, since
    // they bound what a colour refers to: "dark red: thin" gives dark, red, a comma and thin.
    for (char c : text + " ")
        if (std::isalnum(static_cast<unsigned char>(c)) || c == '-') {
            word += c;
        } else {
            if (!word.empty())
                words.push_back(word);
            word.clear();
            if (c == ',' || c == ':')
                words.push_back(",");
        }
    return words;
}

bool isRim(const std::string& word) {
    return word == "rim" || word == "edge" || word == "frame" || word == "ends" || word == "edged" ||
           word == "hairline" || word == "outline";
}

// "thin gold rim", "gold upper edge", "gold words": the colour is not that of the thing itself.
bool belongsToMore(const std::vector<std::string>& words, size_t colour) {
    // Looks at most two words ahead. In "red and gold rim" the "and" stops the search for red,
    // which is the thing's own, while gold goes to the rim.
    for (size_t i = colour + 1; i < std::min(colour + 3, words.size()) && words[i] != "," && words[i] != "and"; ++i)
        if (isRim(words[i]) || words[i] == "word" || words[i] == "words" || words[i] == "letters")
            return true;
    return false;
}

Colour shaded(const std::vector<std::string>& words, size_t at) {
    Colour colour = colourNamed(words[at]);
    std::string before = at ? words[at - 1] : "";
    if (before == "dark" || before == "deep")
        return colour.darker(.5);
    if (before == "light" || before == "bright")
        return colour.lighter(.4);
    return colour;
}

} // namespace

Colour colourNamed(const std::string& name) {
    auto found = colours.find(name);
    // An unknown name gives magenta and no error, also when it is a caller's default.
    return found == colours.end() ? Colour(0xff00ff) : Colour(found->second);
}

bool isColour(const std::string& name) { return colours.count(name); }

Look::Look(const std::string& description, const std::string& path) {
    // Without a slash rfind gives npos, and adding 1 wraps that to 0, the start of the path.
    // Without a dot the name runs to the end.
    size_t slash = path.rfind('/') + 1;
    name = path.substr(slash, path.rfind('.') - slash);

    // What is written follows "word", "words" or "letters" and is made of capitalised words and signs.
    std::istringstream in(description);
    bool written = false;
    for (std::string token; in >> token;) {
        bool sign = token.find_first_not_of("+-!") == token.npos;
        // From "white words New Game, gold rim" this takes "New Game" as the words and leaves
        // "white words, gold rim" as the text. The comma is kept there because it parts the
        // phrases for the colour searches.
        if (written && (std::isupper(static_cast<unsigned char>(token[0])) ||
                        std::isdigit(static_cast<unsigned char>(token[0])) || sign)) {
            bool last = token.back() == ',';
            words += (words.empty() ? "" : " ") + token.substr(0, token.size() - last);
            written = !last;
            if (last)
                text += ",";
            continue;
        }
        written = token == "word" || token == "words" || token == "letters";
        text += (text.empty() ? "" : " ") + token;
    }
}

bool Look::has(const std::string& phrases) const {
    std::istringstream in(phrases);
    auto letter = [](char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '-'; };
    // The phrases are alternatives, and one found as whole words is enough. "red" isn't found in
    // "bordered", nor in "red-hot", as the hyphen counts as a letter here too.
    for (std::string phrase; std::getline(in, phrase, '|');)
        for (size_t at = text.find(phrase); at != text.npos; at = text.find(phrase, at + 1))
            if ((!at || !letter(text[at - 1])) &&
                (at + phrase.size() == text.size() || !letter(text[at + phrase.size()])))
                return true;
    return false;
}

Colour Look::ground(const std::string& otherwise) const {
    auto words = wordsOf(text);
    // "gold rim, dark red" passes over gold, which is the rim's, and gives a darkened red.
    for (size_t i = 0; i < words.size(); ++i)
        if (colours.count(words[i]) && !belongsToMore(words, i))
            return shaded(words, i);
    return colourNamed(otherwise);
}

Colour Look::rim(const std::string& otherwise) const {
    auto words = wordsOf(text);
    // The colour must stand right before the rim, or between "and" and "button". It is taken
    // unshaded: "dark gold rim" gives plain gold.
    for (size_t i = 0; i + 1 < words.size(); ++i)
        if (colours.count(words[i]) &&
            (isRim(words[i + 1]) || (i && words[i - 1] == "and" && words[i + 1] == "button")))
            return colourNamed(words[i]);
    return colourNamed(otherwise);
}

Colour Look::ink(const std::string& otherwise) const {
    auto words = wordsOf(text);
    for (size_t i = 0; i < words.size(); ++i)
        if (words[i] == "word" || words[i] == "words" || words[i] == "letters" || words[i] == "digit" ||
            words[i] == "digits") {
            // A colour right before goes first, as in "white words". Otherwise the next five words
            // are searched, commas included, so "letters in dark red" gives a darkened red; a
            // colour followed by a rim is passed over.
            if (i && colours.count(words[i - 1]))
                return shaded(words, i - 1);
            for (size_t j = i + 1; j < words.size() && j < i + 6; ++j)
                if (colours.count(words[j]) && !(j + 1 < words.size() && isRim(words[j + 1])))
                    return words[j - 1] == "grey" ? colourNamed(words[j]).mixed(colourNamed("grey"), .5)
                                                  : shaded(words, j);
        }
    return colourNamed(otherwise);
}

double Look::number(const std::string& before, double otherwise, const std::string& after) const {
    auto words = wordsOf(text);
    // The first fit counts: in "row of 5 cards, ring of 8 dots", asking for "of" gives 5, and with
    // "dots" as the word after it gives 8.
    for (size_t i = 1; i < words.size(); ++i)
        if (words[i - 1] == before && std::isdigit(static_cast<unsigned char>(words[i][0])) &&
            (after.empty() || (i + 1 < words.size() && words[i + 1] == after)))
            return std::stod(words[i]);
    return otherwise;
}

std::string Look::id() const {
    size_t end = name.find('_'), digits = name.find_first_of("0123456789");
    // Digits before the first underscore win: "card12_gold" is 12. With no underscore, end is npos
    // and the rest of the name from the first digit on is taken.
    if (digits < end)
        return name.substr(digits, end - digits);
    // Digits can't be 0 here, as a leading digit would have come before any underscore, so the
    // index before it is valid.
    bool follows = digits != name.npos && name[digits - 1] == '_'; // "reward_3", but not "button_upSkin3"
    return follows ? name.substr(digits, name.find('_', digits) - digits) : name.substr(0, end);
}

size_t Look::pick(size_t count) const {
    if (!count)
        return 0;
    std::string name = id();
    // Nine digits at most, so stoul can't overflow. The factor 7 keeps neighbours apart: of 10
    // choices, 1, 2 and 3 give 7, 4 and 1. It reaches all choices as long as their number isn't a
    // multiple of 7.
    if (name.find_first_not_of("0123456789") == name.npos && name.size() < 10)
        return std::stoul(name) * 7 % count;
    size_t hash = 5381;
    for (char c : name)
        hash = hash * 33 + static_cast<unsigned char>(c);
    return hash % count;
}

} // namespace art
