// Small texts by key that stay on the device. flush() writes them, whole or not at all.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace engine::keyValue {

void open(const std::string& file); // what it held before is there at once; a broken file starts afresh with a log line
const std::string& path();
std::optional<std::string> get(const std::string& key);
void set(const std::string& key, const std::string& value);
std::optional<int64_t> getNumber(const std::string& key);
void setNumber(const std::string& key, int64_t value);
void remove(const std::string& key);
bool flush();

} // namespace engine::keyValue
