#pragma once

#include <string>

#include "engine/graphics/Texture.h"

namespace engine {

// No picture is longer than this on either side, so that every device has a page it fits on.
inline constexpr int longestSide = 2046;

// Pictures are PNG or JPEG files.

// What the head of a file tells.
struct ImageHead {
  int width = 0;  // in pixels; 0 x 0 when it is no picture or too large
  int height = 0;
  int density = 1;  // pixels that make a point; 2 for a PNG that names 144 of them an inch
};
ImageHead imageHead(const std::string& file);
// Empty when the file cannot be read whole.
Pixels decodeImage(const std::string& file);
bool savePng(const Pixels& pixels, const std::string& file);

}  // namespace engine
