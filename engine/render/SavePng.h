#pragma once

#include <string>

#include "engine/render/Texture.h"

// Writes an opaque picture, such as a screenshot, as a PNG file and makes missing folders.
// Failure gives false and a log line.
bool savePng(const Image& image, const std::string& path);
