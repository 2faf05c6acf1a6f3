#include "engine/data/Digest.h"

#include <openssl/evp.h>

#include <array>

namespace {

std::string digest(std::string_view bytes, const EVP_MD* kind) {
    std::array<unsigned char, EVP_MAX_MD_SIZE> sum{};
    unsigned length = 0;
    EVP_Digest(bytes.data(), bytes.size(), sum.data(), &length, kind, nullptr);
    std::string text;
    for (unsigned i = 0; i < length; ++i) {
        text += "0123456789abcdef"[sum[i] >> 4];
        text += "0123456789abcdef"[sum[i] & 15];
    }
    return text;
}

}  // namespace

std::string sha256(std::string_view bytes) {
    return digest(bytes, EVP_sha256());
}

std::string md5(std::string_view bytes) {
    return digest(bytes, EVP_md5());
}
