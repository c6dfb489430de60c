#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/graphics/Geometry.h"

namespace engine {

// Pixels as the driver takes them: RGBA, rows from top to bottom, colours multiplied by their
// alpha.
struct Pixels {
  int width = 0;
  int height = 0;
  std::vector<std::uint8_t> data;

  bool empty() const { return data.empty(); }
};

// One picture's place among the pixels in the driver's memory. The pixels are read when it is first
// drawn, so making a screen costs only a look at each file's head.
class Texture {
 public:
  // `density` pixels make a point, along either side; `standIn` is the file of the picture that
  // shows when this one turns out to be damaged.
  Texture(std::string file, int width, int height, int density = 1, std::string standIn = "")
      : file_(std::move(file)),
        standIn_(std::move(standIn)),
        width_(width),
        height_(height),
        density_(density) {}
  explicit Texture(Pixels pixels)
      : width_(pixels.width), height_(pixels.height), pixels_(std::move(pixels)) {}
  ~Texture();
  Texture(const Texture&) = delete;
  Texture& operator=(const Texture&) = delete;

  int width() const { return width_; }  // in pixels
  int height() const { return height_; }
  Size size() const {  // in points, like all places in a texture
    return {static_cast<float>(width_) / static_cast<float>(density_),
            static_cast<float>(height_) / static_cast<float>(density_)};
  }
  const std::string& file() const { return file_; }
  // What it takes in the driver's memory: nothing before it is drawn, a quarter in a small window.
  std::size_t bytes() const {
    if (page_ < 0) return 0;
    return std::size_t{4} * (width_ * laid_ / density_) * (height_ * laid_ / density_);
  }

 private:
  friend class Renderer;
  friend class Pictures;

  std::string file_;
  std::string standIn_;
  int width_;
  int height_;
  int density_ = 1;
  // Where the renderer has put it; it may do so while others only look at the texture.
  mutable Pixels pixels_;  // decoded, but not yet handed over
  mutable int page_ = -1;
  mutable int laid_ = 1;  // pixels that make a point there
  mutable int x_ = 0;
  mutable int y_ = 0;
};

}  // namespace engine
