#include "engine/readText.h"

#include <charconv>
#include <cmath>
#include <fast_float/fast_float.h>

namespace engine {

namespace {

// How many characters the number takes; 0 without one. Not every phone's library reads fractions.
size_t readNumber(std::string_view text, double& number) {
    const auto [end, error] = fast_float::from_chars(text.data(), text.data() + text.size(), number);
    if (error == std::errc() && std::isfinite(number))
        return static_cast<size_t>(end - text.data());
    number = 0;
    return 0;
}

} // namespace

std::optional<int64_t> wholeIn(std::string_view text) {
    int64_t number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

std::optional<double> numberIn(std::string_view text) {
    double number = 0;
    const size_t length = readNumber(text, number);
    return length > 0 && length == text.size() ? std::optional(number) : std::nullopt;
}

double leadingNumber(std::string_view text) {
    double number = 0;
    readNumber(text, number);
    return number;
}

std::string_view withoutBlanks(std::string_view text) {
    const auto isBlank = [](char c) { return c == ' ' || c == '\t' || c == '\r' || c == '\n'; };
    while (!text.empty() && isBlank(text.front()))
        text.remove_prefix(1);
    while (!text.empty() && isBlank(text.back()))
        text.remove_suffix(1);
    return text;
}

} // namespace engine
