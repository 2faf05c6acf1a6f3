#include "engine/data/Random.h"

Random chance;

Random::Random()
    : engine_((static_cast<std::uint64_t>(std::random_device()()) << 32) ^ std::random_device()()) {}

std::int64_t Random::integer(std::int64_t low, std::int64_t high) {
    if (high <= low) return low;
    // The standard distributions differ between libraries; this one does not. Draws past
    // the last whole multiple of the range would favour the low numbers and are repeated.
    std::uint64_t range = static_cast<std::uint64_t>(high) - static_cast<std::uint64_t>(low) + 1;
    if (range == 0) return static_cast<std::int64_t>(engine_());
    std::uint64_t surplus = (UINT64_MAX % range + 1) % range;
    std::uint64_t draw = engine_();
    while (draw > UINT64_MAX - surplus) draw = engine_();
    return static_cast<std::int64_t>(static_cast<std::uint64_t>(low) + draw % range);
}

double Random::real() {
    return static_cast<double>(engine_() >> 11) * 0x1p-53;
}
