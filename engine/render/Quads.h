#pragma once

#include <cstddef>
#include <cstdint>
#include <span>

// The most rectangles that one call to Canvas::triangles takes.
constexpr std::size_t maxQuads = 16383;

// Indices for rectangles of four corners each, which follow each other around the
// rectangle. All rectangles are alike in this, so nobody needs a list of their own.
std::span<const std::uint16_t> quadIndices(std::size_t quads);
