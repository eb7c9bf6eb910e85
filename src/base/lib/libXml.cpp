/*
 * Cuts pieces out of a text by plain searching and copies them, so the results may outlive the
 * text.
 */
#include "base/lib/libXml.h"

namespace libXml {

std::string getStr(std::string_view text, std::string_view from, std::string_view to) {
    size_t start = text.find(from);
    if (start == std::string_view::npos)
        return "";
    text.remove_prefix(start + from.size());
    return std::string(text.substr(0, to.empty() ? std::string_view::npos : text.find(to)));
}

std::vector<std::string> mySplit(std::string_view text, std::string_view separators) {
    std::vector<std::string> pieces;
    for (size_t at = 0; (at = text.find_first_not_of(separators, at)) != std::string_view::npos;) {
        size_t end = text.find_first_of(separators, at);
        // Without a further separator end is npos: substr stops at the end of the text, and the
        // next search finds nothing.
        pieces.emplace_back(text.substr(at, end - at));
        at = end;
    }
    return pieces;
}

} // namespace libXml
