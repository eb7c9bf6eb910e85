// Fills "%s", "%d" and their like in texts that translators and updates may change: any value fits either, a missing
// one reads as nothing, and it never fails.
#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include <vector>

class FormatValue {
  public:
    template <typename Number>
    requires std::is_arithmetic_v<Number> FormatValue(Number value) {
        if constexpr (std::is_floating_point_v<Number>)
            value_ = static_cast<double>(value);
        else
            value_ = static_cast<int64_t>(value);
    }
    FormatValue(std::string_view text)
        : value_(std::string(text)) {}
    FormatValue(const std::string& text)
        : value_(text) {}
    FormatValue(const char* text)
        : value_(std::string(text ? text : "")) {}

    std::string text() const; // numbers without trailing zeros
    double number() const;    // 0 for a text that is none
    int64_t whole() const;    // the fraction dropped

  private:
    std::variant<int64_t, double, std::string> value_;
};

std::string formatValues(std::string_view format, const std::vector<FormatValue>& values);

// Takes all as it comes: the compiler finds std::format beside it and chooses the one that has to convert less.
template <typename Text, typename... Values>
requires std::convertible_to<Text&&, std::string_view> std::string format(Text&& text, Values&&... values) {
    return formatValues(text, {FormatValue(values)...});
}
