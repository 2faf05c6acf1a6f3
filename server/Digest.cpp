/*
 * Hashes the bytes with OpenSSL and writes each digest byte as two hexadecimal digits, the high
 * half first: 0xAF becomes "af".
 */
#include "server/Digest.h"

#include <openssl/evp.h>

#include <array>

std::string sha256(std::string_view bytes) {
    std::array<unsigned char, EVP_MAX_MD_SIZE> digest{};
    unsigned length = 0;
    EVP_Digest(bytes.data(), bytes.size(), digest.data(), &length, EVP_sha256(), nullptr);
    std::string text;
    for (unsigned i = 0; i < length; ++i) {
        text += "0123456789abcdef"[digest[i] >> 4];
        text += "0123456789abcdef"[digest[i] & 15];
    }
    return text;
}
