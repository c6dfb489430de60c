#pragma once

#include <string>

#include "engine/graphics/Texture.h"

namespace engine {

// No picture is longer than this on either side, so that every device has a page it fits on.
inline constexpr int longestSide = 2046;

// Pictures are PNG or JPEG files.

// The size that the head of the file tells; 0 x 0 when it is no picture or too large.
Size imageSize(const std::string& file);
// Empty when the file cannot be read whole.
Pixels decodeImage(const std::string& file);
bool savePng(const Pixels& pixels, const std::string& file);

}  // namespace engine
