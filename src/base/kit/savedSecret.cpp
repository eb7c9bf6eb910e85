#include "base/kit/savedSecret.h"

#include "engine/files.h"
#include "native/crypto.h"
#include "native/settings.h"

#include <fmt/format.h>
#include <random>
#include <utility>

namespace savedSecret {

namespace {

std::string keyFile() { return engine::files::writableRoot() + "sys/savedLogin.key"; }

std::string unkeptKey; // while the disk has no room for it

std::string ownKey() {
    if (auto known = engine::files::read(keyFile()); known && !known->empty())
        return *known;
    std::random_device chance;
    if (unkeptKey.empty())
        unkeptKey = fmt::format("{:08x}{:08x}", chance(), chance());
    const bool isKept = engine::files::write(keyFile(), unkeptKey, engine::files::Readers::Owner);
    return isKept ? std::exchange(unkeptKey, "") : unkeptKey;
}

std::string keyOfTheBuild() { return native::settings::text("savedLoginKey").value_or(""); }

} // namespace

// The form that the publishers' login screens share: XXTEA, then Base64.
std::string seal(const std::string& secret) {
    if (secret.empty())
        return "";
    const std::string ofTheBuild = keyOfTheBuild();
    return native::crypto::base64(native::crypto::xxteaEncrypt(secret, ofTheBuild.empty() ? ownKey() : ofTheBuild));
}

std::string open(const std::string& sealed) {
    auto closed = native::crypto::fromBase64(sealed);
    if (!closed || closed->empty())
        return "";
    // What a device has closed with its own key opens also once an update has brought the build one.
    for (const std::string& key : {keyOfTheBuild(), engine::files::read(keyFile()).value_or(unkeptKey)})
        if (auto opened = key.empty() ? std::nullopt : native::crypto::xxteaDecrypt(*closed, key))
            return *opened;
    return "";
}

} // namespace savedSecret
