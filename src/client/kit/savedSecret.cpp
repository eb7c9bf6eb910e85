#include "client/kit/savedSecret.h"

#include "native/crypto.h"
#include "native/settings.h"

namespace savedSecret {

// The form that the publishers' login screens share: XXTEA, then Base64.
std::string seal(const std::string& secret) {
    auto key = native::settings::text("savedLoginKey");
    return key && !key->empty() && !secret.empty() ? native::crypto::base64(native::crypto::xxteaEncrypt(secret, *key))
                                                   : "";
}

std::string open(const std::string& sealed) {
    auto key = native::settings::text("savedLoginKey");
    auto closed = native::crypto::fromBase64(sealed);
    if (!key || key->empty() || !closed || closed->empty())
        return "";
    return native::crypto::xxteaDecrypt(*closed, *key).value_or("");
}

} // namespace savedSecret
