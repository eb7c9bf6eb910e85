#include "base/common/GlobalConfig.h"

#include "engine/readText.h"

#include <algorithm>

std::string STORE = "NO";
int64_t STOREID = 10;
int64_t PLATFORM = 5;
bool DEBUG = true;
GlobalConfig GLOBAL_CONFIG;

bool GlobalConfig::has(const std::string& name) const { return !text(name).empty(); }

std::string GlobalConfig::text(const std::string& name) const {
    auto item = items_.find(name);
    return item == items_.end() ? "" : item->second;
}

std::optional<double> GlobalConfig::number(const std::string& name) const { return engine::numberIn(text(name)); }

int64_t GlobalConfig::whole(const std::string& name, int64_t absent) const {
    auto value = number(name);
    return value ? FormatValue(*value).whole() : absent;
}

void GlobalConfig::set(const std::string& name, const FormatValue& value) { items_[name] = value.text(); }
void GlobalConfig::remove(const std::string& name) { items_.erase(name); }

bool storeIs(std::initializer_list<std::string_view> codes) {
    return std::find(codes.begin(), codes.end(), STORE) != codes.end();
}

bool parentStoreIs(std::initializer_list<std::string_view> codes) {
    return std::find(codes.begin(), codes.end(), GLOBAL_CONFIG.text("PARENTSTORE")) != codes.end();
}
