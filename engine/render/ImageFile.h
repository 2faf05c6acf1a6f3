#pragma once

#include <string>
#include <string_view>

#include "engine/render/Alpha.h"
#include "engine/render/Texture.h"

// The longest side of a picture that is read: what every phone can draw.
constexpr int maxPictureSide = 4096;

// The picture in the bytes of a PNG, JPEG or ".pvr.ccz" file, whatever its name says.
// Bytes that cannot be read give an empty picture and the reason.
Image decodeImage(std::string_view bytes, std::string* error = nullptr, Alpha alpha = Alpha::Straight);
