#include "engine/graphics/Texture.h"

#include <SDL_image.h>

#include <algorithm>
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
  if (!image || std::min(image->w, image->h) <= 0 || std::max(image->w, image->h) > longestSide)
    return {};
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

bool savePng(const Pixels& pixels, const std::string& file) {
  auto* data = const_cast<std::uint8_t*>(pixels.data.data());  // which SDL only reads
  const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(
      SDL_CreateRGBSurfaceWithFormatFrom(data, pixels.width, pixels.height, 32, pixels.width * 4,
                                         SDL_PIXELFORMAT_ABGR8888),
      SDL_FreeSurface);
  return surface && IMG_SavePNG(surface.get(), file.c_str()) == 0;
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
    if (std::min(width, height) > 0 && std::max(width, height) <= longestSide) {
      return {static_cast<float>(width), static_cast<float>(height)};
    }
    return {};
  }
  const Pixels pixels = decodeImage(file);
  return {static_cast<float>(pixels.width), static_cast<float>(pixels.height)};
}

}  // namespace engine
