#include "src/earlier/services/Xxtea.h"

#include <cstdint>
#include <vector>

namespace earlier {

namespace {

using Words = std::vector<std::uint32_t>;

constexpr std::uint32_t delta = 0x9E3779B9;

// Cuts the bytes, or fills them up with zeros, to that many words.
Words toWords(std::string_view bytes, std::size_t count) {
    Words words(count);
    for (std::size_t i = 0; i < bytes.size() && i < count * 4; ++i)
        words[i / 4] |= std::uint32_t{static_cast<unsigned char>(bytes[i])} << (i % 4 * 8);
    return words;
}

std::string toBytes(const Words& words, std::size_t count) {
    std::string bytes(count, '\0');
    for (std::size_t i = 0; i < count; ++i) bytes[i] = static_cast<char>(words[i / 4] >> (i % 4 * 8));
    return bytes;
}

// The cipher needs two words at least: one of text, and the length.
std::size_t wordsFor(std::size_t length) {
    return (length == 0 ? 1 : (length + 3) / 4) + 1;
}

std::uint32_t rounds(const Words& block) {
    return static_cast<std::uint32_t>(6 + 52 / block.size());
}

// What a round adds to the word at a place, from its two neighbours in the ring.
std::uint32_t mix(const Words& block, std::size_t place, std::uint32_t sum, const Words& key) {
    const std::uint32_t y = block[(place + 1) % block.size()];
    const std::uint32_t z = block[(place + block.size() - 1) % block.size()];
    return (((z >> 5) ^ (y << 2)) + ((y >> 3) ^ (z << 4))) ^
           ((sum ^ y) + (key[(place ^ (sum >> 2)) & 3] ^ z));
}

}  // namespace

std::string xxtea::encrypt(std::string_view text, std::string_view key) {
    const Words keyWords = toWords(key, 4);
    Words block = toWords(text, wordsFor(text.size()));
    block.back() = static_cast<std::uint32_t>(text.size());
    for (std::uint32_t round = 1; round <= rounds(block); ++round) {
        for (std::size_t place = 0; place < block.size(); ++place)
            block[place] += mix(block, place, round * delta, keyWords);
    }
    return toBytes(block, block.size() * 4);
}

std::optional<std::string> xxtea::decrypt(std::string_view bytes, std::string_view key) {
    if (bytes.size() < 8 || bytes.size() % 4 != 0) return std::nullopt;
    const Words keyWords = toWords(key, 4);
    Words block = toWords(bytes, bytes.size() / 4);
    for (std::uint32_t round = rounds(block); round > 0; --round) {
        for (std::size_t place = block.size(); place-- > 0;)
            block[place] -= mix(block, place, round * delta, keyWords);
    }
    if (wordsFor(block.back()) != block.size()) return std::nullopt;
    return toBytes(block, block.back());
}

}  // namespace earlier
