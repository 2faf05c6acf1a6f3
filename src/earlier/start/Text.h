#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/data/Color.h"

// Texts as the earlier layer counts, cuts and compares them. All are UTF-8, and positions and
// characters count from 1.
namespace earlier {

// The number of characters.
std::size_t utfstrlen(std::string_view text);
// The length in bytes of the character that begins at that byte. What is no UTF-8 there is an
// exception.
std::size_t utf8charbytes(std::string_view text, std::size_t position = 1);
// The characters from `first` to `last`. The whole text when it lacks one of the two.
std::string utf8sub(std::string_view text, int first, int last);
// Each character by itself, and the length of the text in bytes.
std::pair<std::vector<std::string>, std::size_t> fixStrLen(std::string_view text);

// The pieces between the separators. Empty ones count, save for one at the very end.
std::vector<std::string> cutText(std::string_view text, char separator);

namespace string {

// Every byte as two digits, each followed by the separator.
std::string tohex(std::string_view bytes, std::string_view separator = {});
bool startwith(std::string_view text, std::string_view start);
// Only an empty text ends with an empty one.
bool endwith(std::string_view text, std::string_view end);

}  // namespace string

// "b.c" and "a" of the file name "a.b.c".
std::string fileExt(std::string_view name);
std::string fileBaseName(std::string_view name);

// The last colour of the form "#ff8000" in the text; black when there is none.
Color colorFromWeb(std::string_view text);

}  // namespace earlier
