// The settings of the build: addresses, keys, store and platform, from the resource "settings.json".
//
// A file of that name in the writable root goes first, name by name; so a local server or a test needs no other build.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <variant>

namespace native::settings {

std::optional<std::string> text(const std::string& name);
std::optional<int64_t> number(const std::string& name);
std::optional<bool> flag(const std::string& name);

void load(); // again, after an update; the first question does it by itself
void set(const std::string& name, std::variant<std::string, int64_t, bool> value); // until then

} // namespace native::settings
