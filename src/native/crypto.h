// Digests, encodings and the cipher of stored secrets.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace native::crypto {

std::string md5(std::string_view data); // digests in small hexadecimal letters
std::string sha1(std::string_view data);
std::string sha256(std::string_view data);
std::string sha256OfFile(const std::string& path);
std::string base64(std::string_view data);
std::optional<std::string> fromBase64(std::string_view text);

// The block cipher that the publishers' services speak.
std::string xxteaEncrypt(std::string_view data, std::string_view key);
std::optional<std::string> xxteaDecrypt(std::string_view data, std::string_view key);

// For what stays on the device: authenticated, so that a changed text opens as nothing.
std::string seal(std::string_view secret, std::string_view key);
std::optional<std::string> open(std::string_view sealed, std::string_view key);

} // namespace native::crypto
