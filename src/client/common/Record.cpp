#include "client/common/Record.h"

#include "client/lib/Common.h"
#include "engine/files.h"
#include "engine/keyValue.h"

namespace Record {

void Init() {
    engine::keyValue::open(engine::files::writableRoot() + "record.json");
    CCLog("record: %s, writable: %s", engine::keyValue::path(), engine::files::writableRoot());
}

void setString(const std::string& key, const std::string& value) {
    engine::keyValue::set(key, value);
}
std::string getString(const std::string& key) {
    return engine::keyValue::get(key).value_or("");
}
void setBool(const std::string& key, bool value) {
    setString(key, value ? "1" : "0");
}
bool getBool(const std::string& key) {
    std::string value = getString(key);
    return value.empty() || value == "1";
}
bool getBoolOnKey(const std::string& key) {
    return getString(key) == "1";
}
void flush() {
    engine::keyValue::flush();
}

} // namespace Record
