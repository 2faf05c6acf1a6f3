/*
 * Holds a colour as four bytes, opaque white unless set, and compares and multiplies such colours.
 */
#pragma once

#include <bit>
#include <cstdint>

struct alignas(4) Color {
    std::uint8_t r = 255;
    std::uint8_t g = 255;
    std::uint8_t b = 255;
    std::uint8_t a = 255;

    bool operator==(const Color& o) const { return bits() == o.bits(); }
    std::uint32_t bits() const { return std::bit_cast<std::uint32_t>(*this); }
    // One seen through the other, as through coloured glass.
    Color operator*(Color o) const {
        // Adding 127 rounds to the nearest: 128 times 128 gives 64, and 255 leaves the other
        // unchanged.
        auto times = [](unsigned x, unsigned y) { return static_cast<std::uint8_t>((x * y + 127) / 255); };
        return {times(r, o.r), times(g, o.g), times(b, o.b), times(a, o.a)};
    }
};
