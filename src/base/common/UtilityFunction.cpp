#include "base/common/UtilityFunction.h"

#include "base/common/GameFilterWords.h"
#include "base/common/GameString.h"
#include "base/lib/Common.h"
#include "base/lib/libFont.h"

namespace UtilityFunction {

std::string numFormat(const FormatValue& number) {
    int64_t value = number.whole();
    if (value < 0)
        return "-" + numFormat(-std::max(value, -INT64_MAX));
    std::string digits = std::to_string(value);
    size_t length = digits.size();
    if (value <= 9999)
        return digits;
    if (length <= 8)
        return digits.substr(0, length - 3) + text("Common_wan7");
    if (length <= 12)
        return digits.substr(0, length - 6) + text("Common_wan10");
    return digits.substr(0, length - 8) + text("Common_wan13"); // counted in hundreds of millions
}

std::string filterChat(std::string line) {
    static const std::string stars = "***";
    for (const std::string& word : GameFilterWords::words())
        for (size_t at = 0; (at = line.find(word, at)) != std::string::npos; at += stars.size())
            line.replace(at, word.size(), stars);
    return line;
}

std::optional<std::string> filterCreateRole(const std::string& name) {
    for (const std::string& word : GameFilterWords::words())
        if (name.find(word) != std::string::npos)
            return word;
    return std::nullopt;
}

std::string wrongWithName(const std::string& name, size_t mostLetters) {
    if (name.empty())
        return "IDS_NICKNAME_EMPTY";
    for (std::string_view rest = name; !rest.empty();) {
        std::string_view character = libFont::takeCharacter(rest);
        bool isAscii = static_cast<unsigned char>(character.front()) < 128;
        bool isBroken = !isAscii && character.size() == 1;
        if (isBroken || (isAscii && IsillegalString(character)))
            return "CreateRole_SpecialChar";
    }
    size_t width = 0;
    for (size_t at = 0; at < name.size();) {
        const bool isAscii = static_cast<unsigned char>(name[at]) < 128;
        at += isAscii ? 1 : 3;
        width += isAscii ? 1 : 2;
    }
    if (width > mostLetters)
        return "IDS_NICKNAME_ERROR";
    return filterCreateRole(name) ? "CreateRole_IllegalChar" : "";
}

} // namespace UtilityFunction
