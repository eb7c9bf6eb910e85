// Takes pieces out of texts that are not worth a parser.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace libXml {

// What stands after the first "from" and before the next "to"; up to the end when "to" is empty or does not follow.
std::string getStr(std::string_view text, std::string_view from, std::string_view to);
// The pieces between any of these characters, without the empty ones.
std::vector<std::string> mySplit(std::string_view text, std::string_view separators);

} // namespace libXml
