#pragma once

#include <string>
#include <string_view>

// Texts are UTF-8 everywhere; whoever counts or places characters decodes them first.
// What is no UTF-8 becomes U+FFFD, byte by byte.
std::u32string decodeUtf8(std::string_view text);
void decodeUtf8(std::string_view text, std::u32string& characters);
std::string encodeUtf8(std::u32string_view characters);
