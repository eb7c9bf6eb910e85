// Estimates how much room a text takes, without laying it out: every character is narrow or wide and counts with the
// average width of its kind. Each font and size is measured once.
#pragma once

#include "base/lib/Common.h"

#include <string>
#include <string_view>
#include <utility>

namespace libFont {

float lineHeightOfFont(const std::string& font, float size);
float wordWidth(const std::string& font, float size); // of a narrow character
float wideWordWidth(const std::string& font, float size);
float stringWidth(const std::string& text); // measured, in the standard font at FONT_SM_SIZE

// The size of a text wrapped at a width; the second one is no wider than its widest line.
Size stringSize(const std::string& text, float width, const std::string& font, float size);
Size stringMinSize(const std::string& text, float width, const std::string& font, float size);
// The beginning that fits on one line of that width, up to a line feed, which stays with it. It ends early enough for
// one more wide character.
std::string stringWithWidth(const std::string& text, float width, const std::string& font, float size);

int64_t stringLength(const std::string& text);  // in characters
int64_t stringLength2(const std::string& text); // a wide one counts twice
std::string spaceStringWithWidth(float width, const std::string& font, float size);

// The next character, which is taken off the text; of a text that is no UTF-8, a byte.
std::string_view takeCharacter(std::string_view& text);
// Exactly; each one is measured once.
float characterWidth(std::string_view character, const std::string& font, float size);

// Closer than the averages, by the shape of each letter.
Size charSize(std::string_view character, const std::string& font = FONT_NAME, float size = FONT_SM_SIZE);
// The beginning that is no wider than that, and the rest.
std::pair<std::string, std::string> subString(const std::string& text, float width, const std::string& font = FONT_NAME,
                                              float size = FONT_SM_SIZE);

} // namespace libFont
