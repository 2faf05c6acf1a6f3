#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace earlier {

// The XXTEA cipher for texts of any length. Words are little-endian, and the last one holds the
// length of the text. Of the key the first 16 bytes count; a shorter one is filled with zeros.
namespace xxtea {

std::string encrypt(std::string_view text, std::string_view key);
// Nothing when the length that comes out does not fit, as with nearly every wrong key.
std::optional<std::string> decrypt(std::string_view bytes, std::string_view key);

}  // namespace xxtea

}  // namespace earlier
