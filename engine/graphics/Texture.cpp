#include "engine/graphics/Texture.h"

#include <SDL_image.h>

#include <cstring>
#include <memory>

#include "engine/base/Files.h"
#include "engine/graphics/Renderer.h"

namespace engine {

Texture::~Texture() {
  if (page_ >= 0 && Renderer::current()) Renderer::current()->release(*this);
}

Pixels decodeImage(const std::string& file) {
  const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> raw(IMG_Load(file.c_str()),
                                                                     SDL_FreeSurface);
  if (!raw) return {};
  const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> image(
      SDL_ConvertSurfaceFormat(raw.get(), SDL_PIXELFORMAT_ABGR8888, 0), SDL_FreeSurface);
  if (!image || image->w <= 0 || image->h <= 0) return {};
  Pixels pixels{image->w, image->h, {}};
  pixels.data.resize(static_cast<std::size_t>(image->w) * image->h * 4);
  for (int y = 0; y < image->h; ++y) {
    std::memcpy(&pixels.data[static_cast<std::size_t>(y) * image->w * 4],
                static_cast<const std::uint8_t*>(image->pixels) +
                    static_cast<std::ptrdiff_t>(y) * image->pitch,
                static_cast<std::size_t>(image->w) * 4);
  }
  for (std::size_t i = 0; i < pixels.data.size(); i += 4) {
    const int alpha = pixels.data[i + 3];
    if (alpha == 255) continue;
    for (std::size_t k = i; k < i + 3; ++k)
      pixels.data[k] = static_cast<std::uint8_t>((pixels.data[k] * alpha + 127) / 255);
  }
  return pixels;
}

Size imageSize(const std::string& file) {
  std::FILE* in = std::fopen(file.c_str(), "rb");
  if (!in) return {};
  unsigned char head[24] = {};
  const bool complete = std::fread(head, 1, sizeof head, in) == sizeof head;
  std::fclose(in);
  if (complete && std::memcmp(head, "\x89PNG\r\n\x1a\n", 8) == 0 &&
      std::memcmp(head + 12, "IHDR", 4) == 0) {
    const auto number = [&](int at) {
      return head[at] << 24 | head[at + 1] << 16 | head[at + 2] << 8 | head[at + 3];
    };
    const int width = number(16), height = number(20);
    if (width > 0 && height > 0 && width <= 4094 && height <= 4094) {
      return {static_cast<float>(width), static_cast<float>(height)};
    }
    return {};
  }
  const Pixels pixels = decodeImage(file);
  return {static_cast<float>(pixels.width), static_cast<float>(pixels.height)};
}

}  // namespace engine
