#include "client/common/Record.h"

#include "client/lib/Common.h"
#include "client/version/VerConfig.h"
#include "engine/files.h"
#include "engine/keyValue.h"
#include "native/crypto.h"

namespace Record {

namespace {
const std::string SEALED = "sealed:";
}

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
void flush() { engine::keyValue::flush(); }

void setSecret(const std::string& key, const std::string& value) {
    bool isKept = !VerConfig::savedLoginKey.empty() && !value.empty();
    setString(key, isKept ? SEALED + native::crypto::seal(value, VerConfig::savedLoginKey) : "");
}

std::string getSecret(const std::string& key) {
    std::string value = getString(key);
    if (value.starts_with(SEALED))
        return native::crypto::open(value.substr(SEALED.size()), VerConfig::savedLoginKey).value_or("");
    if (!value.empty()) { // from a client that kept it as it was typed
        setSecret(key, value);
        flush();
    }
    return value;
}

} // namespace Record
