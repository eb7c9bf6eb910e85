#include "native/settings.h"

#include "engine/files.h"
#include "engine/log.h"

#include <nlohmann/json.hpp>

namespace native::settings {

namespace {

using Json = nlohmann::json;
Json values;

void merge(const std::string& path) {
    auto text = engine::files::read(path);
    if (!text)
        return;
    Json found = Json::parse(*text, nullptr, false, true);
    if (found.is_object())
        values.update(found);
    else
        engine::log("no settings: {}", path);
}

template <typename Value>
std::optional<Value> get(const std::string& name, bool (Json::*isOfKind)() const) {
    if (values.is_null())
        load();
    auto found = values.find(name);
    return found != values.end() && ((*found).*isOfKind)() ? std::optional(found->get<Value>()) : std::nullopt;
}

} // namespace

void load() {
    values = Json::object();
    for (const std::string& path : engine::files::findAll("settings.json")) // an update may bring single values
        merge(path);
    merge(engine::files::writableRoot() + "settings.json");
}

std::optional<std::string> text(const std::string& name) { return get<std::string>(name, &Json::is_string); }
std::optional<int64_t> number(const std::string& name) { return get<int64_t>(name, &Json::is_number_integer); }
std::optional<bool> flag(const std::string& name) { return get<bool>(name, &Json::is_boolean); }

void set(const std::string& name, std::variant<std::string, int64_t, bool> value) {
    if (values.is_null())
        load();
    std::visit([&](auto& given) { values[name] = std::move(given); }, value);
}

} // namespace native::settings
