// Short numbers, and the test for banned words.
#pragma once

#include "base/lib/format.h"

#include <optional>
#include <string>

namespace UtilityFunction {

std::string numFormat(const FormatValue& number); // "12K" for 12345; up to 9999 as it is

std::string filterChat(std::string line);                             // "***" for each banned word
std::optional<std::string> filterCreateRole(const std::string& name); // the first banned word of the list in it
// Which text says what is wrong with a name; "" for a good one. Three bytes that begin above ASCII take the room of
// two letters: one Chinese character, one and a half Cyrillic ones, or one with the digit behind it.
std::string wrongWithName(const std::string& name, size_t mostLetters = 15);

} // namespace UtilityFunction
