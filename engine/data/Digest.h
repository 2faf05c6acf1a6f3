#pragma once

#include <memory>
#include <string>
#include <string_view>

// Digests in lower-case hexadecimal digits. MD5 tells files apart that nobody means harm
// with, no more.
std::string sha256(std::string_view bytes);
std::string md5(std::string_view bytes);

// The SHA-256 of what comes bit by bit.
class Sha256 {
public:
    Sha256();
    void add(std::string_view bytes);
    // Ends it.
    std::string digest();

private:
    std::shared_ptr<void> state_;
};
