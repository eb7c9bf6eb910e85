#include "base/lib/format.h"

#include "engine/readText.h"

#include <cmath>
#include <fmt/format.h>

std::string FormatValue::text() const {
    if (auto* whole = std::get_if<int64_t>(&value_))
        return std::to_string(*whole);
    if (auto* number = std::get_if<double>(&value_))
        return fmt::format("{:.14g}", *number);
    return std::get<std::string>(value_);
}

double FormatValue::number() const {
    if (auto* whole = std::get_if<int64_t>(&value_))
        return static_cast<double>(*whole);
    if (auto* number = std::get_if<double>(&value_))
        return *number;
    return engine::leadingNumber(std::get<std::string>(value_));
}

int64_t FormatValue::whole() const {
    if (auto* whole = std::get_if<int64_t>(&value_))
        return *whole;
    double value = number();
    return std::abs(value) < 9e18 ? static_cast<int64_t>(value) : 0;
}

namespace {

struct Place { // one "%..." of the text
    bool leftAligned = false, zeros = false, sign = false;
    size_t width = 0;
    int precision = -1;
    char kind = 0;
    size_t length = 0; // in the text
};

Place placeAt(std::string_view rest) { // rest begins after the "%"
    Place place;
    size_t i = 0;
    for (; i < rest.size() && std::string_view("-0+#").find(rest[i]) != std::string_view::npos; ++i) {
        place.leftAligned |= rest[i] == '-';
        place.zeros |= rest[i] == '0';
        place.sign |= rest[i] == '+';
    }
    auto digits = [&] {
        size_t value = 0;
        for (; i < rest.size() && rest[i] >= '0' && rest[i] <= '9'; ++i)
            value = std::min<size_t>(value * 10 + static_cast<size_t>(rest[i] - '0'), 100);
        return value;
    };
    place.width = digits();
    if (i < rest.size() && rest[i] == '.') {
        ++i;
        place.precision = static_cast<int>(digits());
    }
    while (i < rest.size() && (rest[i] == 'l' || rest[i] == 'h'))
        ++i;
    if (i < rest.size())
        place.kind = rest[i++];
    place.length = i;
    return place;
}

std::string filled(const Place& place, const FormatValue& value) {
    std::string text;
    bool isNumber = true;
    switch (place.kind) {
    case 'd':
    case 'i':
    case 'u':
        text = std::to_string(value.whole());
        break;
    case 'x':
        text = fmt::format("{:x}", value.whole());
        break;
    case 'X':
        text = fmt::format("{:X}", value.whole());
        break;
    case 'f':
        text = fmt::format("{:.{}f}", value.number(), place.precision < 0 ? 6 : place.precision);
        break;
    case 'g':
        text = fmt::format("{:.{}g}", value.number(), place.precision < 0 ? 6 : place.precision);
        break;
    default:
        text = value.text();
        isNumber = false;
        if (place.precision >= 0)
            text.resize(std::min<size_t>(text.size(), static_cast<size_t>(place.precision)));
    }
    if (isNumber && place.sign && text.front() != '-')
        text.insert(0, 1, '+');
    if (text.size() < place.width) {
        size_t missing = place.width - text.size();
        if (place.leftAligned)
            text.append(missing, ' ');
        else if (place.zeros && isNumber)
            text.insert(text.front() == '-' || text.front() == '+' ? 1 : 0, missing, '0');
        else
            text.insert(0, missing, ' ');
    }
    return text;
}

} // namespace

std::string formatValues(std::string_view format, const std::vector<FormatValue>& values) {
    std::string result;
    size_t next = 0;
    for (size_t i = 0; i < format.size();) {
        if (format[i] != '%') {
            result += format[i++];
            continue;
        }
        Place place = placeAt(format.substr(i + 1));
        if (place.kind == '%' && place.length == 1) {
            result += '%';
        } else if (std::string_view("diuxXfgsc").find(place.kind) == std::string_view::npos || place.kind == 0) {
            result += '%'; // "50% off" is no place
            ++i;
            continue;
        } else if (next < values.size()) {
            result += filled(place, values[next++]);
        }
        i += 1 + place.length;
    }
    return result;
}
