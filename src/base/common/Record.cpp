#include "base/common/Record.h"

#include "base/kit/savedSecret.h"
#include "base/lib/Common.h"
#include "engine/files.h"
#include "engine/keyValue.h"
#include "native/crypto.h"

namespace Record {

namespace {

// Anything else was kept as it was typed, by an older client.
bool isSealed(const std::string& value) {
    auto bytes = native::crypto::fromBase64(value);
    return bytes && bytes->size() >= 8 && bytes->size() % 4 == 0;
}

} // namespace

void Init() {
    engine::keyValue::open(engine::files::writableRoot() + "record.json");
    CCLog("record: %s, writable: %s", engine::keyValue::path(), engine::files::writableRoot());
}

void setString(const std::string& key, const std::string& value) { engine::keyValue::set(key, value); }
std::string getString(const std::string& key) { return engine::keyValue::get(key).value_or(""); }
void setBool(const std::string& key, bool value) { setString(key, value ? "1" : "0"); }
bool getBool(const std::string& key) {
    std::string value = getString(key);
    return value.empty() || value == "1";
}
bool getBoolOnKey(const std::string& key) { return getString(key) == "1"; }
bool flush() { return engine::keyValue::flush(); }

void setSecret(const std::string& key, const std::string& value) { setString(key, savedSecret::seal(value)); }

std::string getSecret(const std::string& key) {
    std::string value = getString(key);
    if (value.empty() || isSealed(value))
        return savedSecret::open(value);
    setSecret(key, value);
    flush();
    return value;
}

} // namespace Record
