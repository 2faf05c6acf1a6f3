/*
 * Computes SHA-256 and MD5 with OpenSSL and writes them as hexadecimal text, either of bytes at
 * hand or, through Sha256, of bytes that come in pieces.
 */
#include "engine/data/Digest.h"

#include <openssl/evp.h>

#include <array>

namespace {

using Sum = std::array<unsigned char, EVP_MAX_MD_SIZE>;

// Only the first `length` bytes count, as Sum has room for the longest digest. The byte 0xA7
// becomes "a7": 10 from the upper four bits, 7 from the lower.
std::string hexadecimal(const Sum& sum, unsigned length) {
    std::string text;
    for (unsigned i = 0; i < length; ++i) {
        text += "0123456789abcdef"[sum[i] >> 4];
        text += "0123456789abcdef"[sum[i] & 15];
    }
    return text;
}

std::string digest(std::string_view bytes, const EVP_MD* kind) {
    Sum sum{};
    unsigned length = 0;
    EVP_Digest(bytes.data(), bytes.size(), sum.data(), &length, kind, nullptr);
    return hexadecimal(sum, length);
}

}  // namespace

std::string sha256(std::string_view bytes) {
    return digest(bytes, EVP_sha256());
}

std::string md5(std::string_view bytes) {
    return digest(bytes, EVP_md5());
}

// The deleter casts back to OpenSSL's type, which the header need not know. Copies of a Sha256
// share one state.
Sha256::Sha256()
    : state_(EVP_MD_CTX_new(), [](void* state) { EVP_MD_CTX_free(static_cast<EVP_MD_CTX*>(state)); }) {
    EVP_DigestInit_ex(static_cast<EVP_MD_CTX*>(state_.get()), EVP_sha256(), nullptr);
}

void Sha256::add(std::string_view bytes) {
    EVP_DigestUpdate(static_cast<EVP_MD_CTX*>(state_.get()), bytes.data(), bytes.size());
}

std::string Sha256::digest() {
    Sum sum{};
    unsigned length = 0;
    EVP_DigestFinal_ex(static_cast<EVP_MD_CTX*>(state_.get()), sum.data(), &length);
    return hexadecimal(sum, length);
}
