#pragma once

#include <cairo.h>

#include <string>

// Writes an ARGB surface as a PNG file that the game reads quickly. Throws std::runtime_error.
void writePng(cairo_surface_t* surface, const std::string& file);
