/*
 * Hashes numbers and texts by mixing them with one number drawn per run, so a hash means nothing
 * in the next run.
 */
#include "engine/data/SecretHash.h"

#include "engine/data/Random.h"

namespace {

// Every bit of the number changes about half of the result's.
std::uint64_t mixed(std::uint64_t number) {
    number = (number ^ number >> 30) * 0xBF58476D1CE4E5B9;
    number = (number ^ number >> 27) * 0x94D049BB133111EB;
    return number ^ number >> 31;
}

std::uint64_t secret() {
    // Drawn at first use from a generator of its own, so `chance` need not be constructed yet.
    static const auto drawn = static_cast<std::uint64_t>(Random().integer(0, INT64_MAX));
    return drawn;
}

}  // namespace

std::size_t secretHash(std::uint64_t number) {
    return static_cast<std::size_t>(mixed(number ^ secret()));
}

std::size_t secretHash(std::string_view text) {
    // The length separates "a" from "a\0", whose zero-padded pieces are equal.
    std::uint64_t hash = secret() ^ text.size();
    while (!text.empty()) {
        std::uint64_t piece = 0;
        text.remove_prefix(text.copy(reinterpret_cast<char*>(&piece), sizeof piece));
        hash = mixed(hash ^ piece);
    }
    return static_cast<std::size_t>(hash);
}
