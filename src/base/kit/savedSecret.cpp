#include "base/kit/savedSecret.h"

#include "engine/files.h"
#include "native/crypto.h"
#include "native/settings.h"

#include <fmt/format.h>
#include <random>

namespace savedSecret {

namespace {

// "" when it could not be kept: then no secret is, either.
std::string keyFile() { return engine::files::writableRoot() + "sys/savedLogin.key"; }

std::string ownKey() {
    if (auto known = engine::files::read(keyFile()); known && !known->empty())
        return *known;
    std::random_device chance;
    std::string made = fmt::format("{:08x}{:08x}", chance(), chance());
    return engine::files::write(keyFile(), made, engine::files::Readers::Owner) ? made : "";
}

std::string keyOfTheBuild() { return native::settings::text("savedLoginKey").value_or(""); }

} // namespace

// The form that the publishers' login screens share: XXTEA, then Base64.
std::string seal(const std::string& secret) {
    if (secret.empty())
        return "";
    const std::string ofTheBuild = keyOfTheBuild(), key = ofTheBuild.empty() ? ownKey() : ofTheBuild;
    return key.empty() ? "" : native::crypto::base64(native::crypto::xxteaEncrypt(secret, key));
}

std::string open(const std::string& sealed) {
    auto closed = native::crypto::fromBase64(sealed);
    if (!closed || closed->empty())
        return "";
    // What a device has closed with its own key opens also once an update has brought the build one.
    for (const std::string& key : {keyOfTheBuild(), engine::files::read(keyFile()).value_or("")})
        if (auto opened = key.empty() ? std::nullopt : native::crypto::xxteaDecrypt(*closed, key))
            return *opened;
    return "";
}

} // namespace savedSecret
