#include "base/kit/savedSecret.h"

#include "engine/files.h"
#include "native/crypto.h"
#include "native/settings.h"

#include <fmt/format.h>
#include <random>

namespace savedSecret {

namespace {

// "" when it could not be kept: then no secret is, either.
std::string ownKey() {
    std::string path = engine::files::writableRoot() + "sys/savedLogin.key";
    if (auto known = engine::files::read(path); known && !known->empty())
        return *known;
    std::random_device chance;
    std::string made = fmt::format("{:08x}{:08x}", chance(), chance());
    return engine::files::write(path, made, engine::files::Readers::Owner) ? made : "";
}

std::string key() {
    auto ofTheBuild = native::settings::text("savedLoginKey");
    return ofTheBuild && !ofTheBuild->empty() ? *ofTheBuild : ownKey();
}

} // namespace

// The form that the publishers' login screens share: XXTEA, then Base64.
std::string seal(const std::string& secret) {
    std::string key = secret.empty() ? "" : savedSecret::key();
    return key.empty() ? "" : native::crypto::base64(native::crypto::xxteaEncrypt(secret, key));
}

std::string open(const std::string& sealed) {
    auto closed = native::crypto::fromBase64(sealed);
    std::string key = closed && !closed->empty() ? savedSecret::key() : "";
    return key.empty() ? "" : native::crypto::xxteaDecrypt(*closed, key).value_or("");
}

} // namespace savedSecret
