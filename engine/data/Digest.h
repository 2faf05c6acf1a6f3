#pragma once

#include <string>
#include <string_view>

// Digests in lower-case hexadecimal digits. MD5 tells files apart that nobody means harm
// with, no more.
std::string sha256(std::string_view bytes);
std::string md5(std::string_view bytes);
