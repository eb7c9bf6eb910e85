// What a text holds: a number, read the same on every phone, or words with blanks around them.
#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

namespace engine {

// The whole text is the number; none where anything else stands in it.
std::optional<int64_t> wholeIn(std::string_view text);
std::optional<double> numberIn(std::string_view text);

double leadingNumber(std::string_view text); // "12.5%" begins with 12.5; 0 where none stands

std::string_view withoutBlanks(std::string_view text); // at either end, line breaks among them

} // namespace engine
