#include "native/crypto.h"

#include <array>
#include <cstdint>
#include <cstring>
#include <fmt/format.h>
#include <fstream>
#include <memory>
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <stdexcept>
#include <vector>

namespace native::crypto {

namespace {

class Digest {
  public:
    explicit Digest(const EVP_MD* kind) { EVP_DigestInit_ex(context_.get(), kind, nullptr); }
    void add(std::string_view data) { EVP_DigestUpdate(context_.get(), data.data(), data.size()); }
    std::string bytes() {
        std::array<unsigned char, EVP_MAX_MD_SIZE> result;
        unsigned size = 0;
        EVP_DigestFinal_ex(context_.get(), result.data(), &size);
        return {reinterpret_cast<const char*>(result.data()), size};
    }
    std::string hexadecimal() {
        std::string text;
        for (unsigned char byte : bytes())
            text += fmt::format("{:02x}", byte);
        return text;
    }

  private:
    std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> context_{EVP_MD_CTX_new(), EVP_MD_CTX_free};
};

std::string digest(const EVP_MD* kind, std::string_view data) {
    Digest digest(kind);
    digest.add(data);
    return digest.hexadecimal();
}

constexpr std::string_view BASE64 = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

using Words = std::vector<uint32_t>;

// Four bytes a word, the lowest first; what is missing at the end is zero.
Words toWords(std::string_view data, size_t atLeast) {
    Words words(std::max((data.size() + 3) / 4, atLeast));
    for (size_t i = 0; i < data.size(); ++i)
        words[i / 4] |= static_cast<uint32_t>(static_cast<unsigned char>(data[i])) << (i % 4 * 8);
    return words;
}

std::string toBytes(const Words& words) {
    std::string data(words.size() * 4, '\0');
    for (size_t i = 0; i < data.size(); ++i)
        data[i] = static_cast<char>(words[i / 4] >> (i % 4 * 8));
    return data;
}

constexpr uint32_t DELTA = 0x9E3779B9;

uint32_t mix(uint32_t sum, uint32_t next, uint32_t previous, size_t place, const Words& key) {
    return (((previous >> 5) ^ (next << 2)) + ((next >> 3) ^ (previous << 4))) ^
           ((sum ^ next) + (key[(place & 3) ^ ((sum >> 2) & 3)] ^ previous));
}

Words xxteaKey(std::string_view key) { return toWords(key.substr(0, 16), 4); }

// AES-256 in GCM mode. A sealed text is the nonce, the cipher text and the tag, in Base64.
constexpr size_t NONCE = 12;
constexpr size_t TAG = 16;
using Cipher = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

unsigned char* bytesOf(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }
const unsigned char* bytesOf(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }

std::string cipherKey(std::string_view key) {
    Digest digest(EVP_sha256());
    digest.add(key);
    return digest.bytes();
}

} // namespace

std::string md5(std::string_view data) { return digest(EVP_md5(), data); }
std::string sha1(std::string_view data) { return digest(EVP_sha1(), data); }
std::string sha256(std::string_view data) { return digest(EVP_sha256(), data); }

std::string sha256OfFile(const std::string& path) {
    Digest digest(EVP_sha256());
    std::ifstream file(path, std::ios::binary);
    std::vector<char> part(1 << 16);
    while (file.read(part.data(), static_cast<std::streamsize>(part.size())) || file.gcount() > 0)
        digest.add({part.data(), static_cast<size_t>(file.gcount())});
    return digest.hexadecimal();
}

std::string base64(std::string_view data) {
    std::string text((data.size() + 2) / 3 * 4 + 1, '\0'); // and the zero that the library adds
    EVP_EncodeBlock(bytesOf(text), bytesOf(data), static_cast<int>(data.size()));
    text.pop_back();
    return text;
}

std::optional<std::string> fromBase64(std::string_view text) {
    if (text.size() % 4 != 0)
        return std::nullopt;
    size_t padding = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
    text.remove_suffix(padding);
    std::string data;
    uint32_t bits = 0;
    int held = 0;
    for (char letter : text) {
        size_t value = BASE64.find(letter);
        if (value == BASE64.npos)
            return std::nullopt;
        bits = (bits << 6) | static_cast<uint32_t>(value);
        held += 6;
        if (held >= 8) {
            held -= 8;
            data += static_cast<char>(bits >> held);
        }
    }
    return data;
}

std::string xxteaEncrypt(std::string_view data, std::string_view key) {
    if (data.empty())
        return "";
    Words words = toWords(data, 1);
    words.push_back(static_cast<uint32_t>(data.size()));
    Words keyWords = xxteaKey(key);
    size_t last = words.size() - 1;
    uint32_t sum = 0;
    uint32_t previous = words[last];
    for (size_t round = 6 + 52 / words.size(); round > 0; --round) {
        sum += DELTA;
        for (size_t i = 0; i <= last; ++i)
            previous = words[i] += mix(sum, words[i == last ? 0 : i + 1], previous, i, keyWords);
    }
    return toBytes(words);
}

std::optional<std::string> xxteaDecrypt(std::string_view data, std::string_view key) {
    if (data.empty())
        return "";
    if (data.size() % 4 != 0 || data.size() < 8)
        return std::nullopt;
    Words words = toWords(data, 2);
    Words keyWords = xxteaKey(key);
    size_t last = words.size() - 1;
    uint32_t next = words[0];
    for (uint32_t sum = static_cast<uint32_t>(6 + 52 / words.size()) * DELTA; sum != 0; sum -= DELTA)
        for (size_t i = last + 1; i-- > 0;)
            next = words[i] -= mix(sum, next, words[i == 0 ? last : i - 1], i, keyWords);
    size_t size = words[last];
    if (size > last * 4 || size + 4 <= last * 4) // another key, or a changed text
        return std::nullopt;
    return toBytes(words).substr(0, size);
}

std::string seal(std::string_view secret, std::string_view key) {
    std::string sealed(NONCE + secret.size() + TAG, '\0');
    unsigned char* nonce = bytesOf(sealed);
    unsigned char* text = nonce + NONCE;
    int size = 0;
    Cipher cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    if (RAND_bytes(nonce, NONCE) != 1 ||
        EVP_EncryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, bytesOf(std::string_view(cipherKey(key))),
                           nonce) != 1 ||
        EVP_EncryptUpdate(cipher.get(), text, &size, bytesOf(secret), static_cast<int>(secret.size())) != 1 ||
        EVP_EncryptFinal_ex(cipher.get(), text + size, &size) != 1 ||
        EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_GET_TAG, TAG, text + secret.size()) != 1)
        throw std::runtime_error("cannot seal");
    return base64(sealed);
}

std::optional<std::string> open(std::string_view sealed, std::string_view key) {
    std::string bytes = fromBase64(sealed).value_or("");
    if (bytes.size() < NONCE + TAG)
        return std::nullopt;
    std::string secret(bytes.size() - NONCE - TAG, '\0');
    unsigned char* nonce = bytesOf(bytes);
    int size = 0;
    Cipher cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    bool opened =
        EVP_DecryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, bytesOf(std::string_view(cipherKey(key))),
                           nonce) == 1 &&
        EVP_DecryptUpdate(cipher.get(), bytesOf(secret), &size, nonce + NONCE, static_cast<int>(secret.size())) == 1 &&
        EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_SET_TAG, TAG, nonce + bytes.size() - TAG) == 1 &&
        EVP_DecryptFinal_ex(cipher.get(), bytesOf(secret) + secret.size(), &size) == 1;
    return opened ? std::optional(secret) : std::nullopt;
}

} // namespace native::crypto
