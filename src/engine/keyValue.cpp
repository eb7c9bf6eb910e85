#include "engine/keyValue.h"

#include "engine/files.h"
#include "engine/log.h"
#include "engine/readText.h"

#include <map>
#include <nlohmann/json.hpp>

namespace engine::keyValue {

namespace {

std::string file;
std::map<std::string, std::string> values;

std::map<std::string, std::string> parse(const std::string& text) {
    try {
        return nlohmann::json::parse(text).get<std::map<std::string, std::string>>();
    } catch (const nlohmann::json::exception&) { // what it says would quote the texts
        log("{} is broken and starts afresh", file);
        return {};
    }
}

} // namespace

void open(const std::string& wanted) {
    file = wanted;
    auto text = files::read(file);
    values = text ? parse(*text) : std::map<std::string, std::string>();
}

const std::string& path() { return file; }

std::optional<std::string> get(const std::string& key) {
    auto value = values.find(key);
    return value == values.end() ? std::nullopt : std::optional(value->second);
}

void set(const std::string& key, const std::string& value) { values[key] = value; }

std::optional<int64_t> getNumber(const std::string& key) { return wholeIn(get(key).value_or("")); }

void setNumber(const std::string& key, int64_t value) { set(key, std::to_string(value)); }

void remove(const std::string& key) { values.erase(key); }

bool flush() {
    using Json = nlohmann::json;
    return !file.empty() && files::write(file, Json(values).dump(1, ' ', false, Json::error_handler_t::replace));
}

} // namespace engine::keyValue
