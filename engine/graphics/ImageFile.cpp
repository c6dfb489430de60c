#include "engine/graphics/ImageFile.h"

#include <SDL_image.h>

#include <algorithm>
#include <cstring>
#include <fstream>
#include <memory>
#include <string_view>

#include "engine/base/Files.h"

namespace engine {
namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

constexpr std::string_view pngStart = "\x89PNG\r\n\x1a\n";
constexpr std::string_view jpegStart = "\xff\xd8\xff";

// A number with its high byte first.
std::size_t number(std::string_view data, std::size_t at, int bytes) {
  std::size_t value = 0;
  for (int i = 0; i < bytes; ++i) value = value << 8 | static_cast<unsigned char>(data[at + i]);
  return value;
}

Size sizeOf(std::size_t width, std::size_t height) {
  if (std::min(width, height) == 0 || std::max(width, height) > longestSide) return {};
  return {static_cast<float>(width), static_cast<float>(height)};
}

// A JPEG tells its size in the first segment that begins a frame.
Size jpegSize(std::string_view data) {
  for (std::size_t at = 2; at + 9 <= data.size();) {
    const auto mark = static_cast<unsigned char>(data[at + 1]);
    if (static_cast<unsigned char>(data[at]) != 0xFF) return {};
    const bool frame = mark >= 0xC0 && mark <= 0xCF && mark != 0xC4 && mark != 0xC8 && mark != 0xCC;
    if (frame) return sizeOf(number(data, at + 7, 2), number(data, at + 5, 2));
    at += 2 + number(data, at + 2, 2);
  }
  return {};
}

// A PNG or JPEG that the decoder can be trusted with: behind the end of a PNG that was cut short it
// would read on, for seconds if the chunks claim to be long.
bool isWhole(std::string_view data) {
  if (data.starts_with(jpegStart)) return true;
  if (!data.starts_with(pngStart)) return false;
  for (std::size_t at = pngStart.size(); at + 12 <= data.size();) {
    if (data.substr(at + 4, 4) == "IEND") return true;
    at += 12 + number(data, at, 4);
  }
  return false;
}

void multiplyByAlpha(Pixels& pixels) {
  for (std::size_t i = 0; i < pixels.data.size(); i += 4) {
    const int alpha = pixels.data[i + 3];
    if (alpha == 255) continue;
    for (std::size_t k = i; k < i + 3; ++k)
      pixels.data[k] = static_cast<std::uint8_t>((pixels.data[k] * alpha + 127) / 255);
  }
}

}  // namespace

Size imageSize(const std::string& file) {
  std::ifstream in(file, std::ios::binary);
  std::string head(24, '\0');
  in.read(head.data(), static_cast<std::streamsize>(head.size()));
  if (!in) return {};
  if (head.starts_with(pngStart)) return sizeOf(number(head, 16, 4), number(head, 20, 4));
  if (head.starts_with(jpegStart)) return jpegSize(readWholeFile(file).value_or(""));
  return {};
}

Pixels decodeImage(const std::string& file) {
  const auto data = readWholeFile(file);
  if (!data || !isWhole(*data)) return {};
  const std::unique_ptr<SDL_RWops, decltype(&SDL_RWclose)> reader(
      SDL_RWFromConstMem(data->data(), static_cast<int>(data->size())), SDL_RWclose);
  const auto decode = data->starts_with(pngStart) ? IMG_LoadPNG_RW : IMG_LoadJPG_RW;
  const Surface raw(reader ? decode(reader.get()) : nullptr, SDL_FreeSurface);
  if (!raw || sizeOf(raw->w, raw->h) == Size{}) return {};
  const Surface image(SDL_ConvertSurfaceFormat(raw.get(), SDL_PIXELFORMAT_ABGR8888, 0),
                      SDL_FreeSurface);
  if (!image) return {};
  Pixels pixels{image->w, image->h, {}};
  const std::size_t row = static_cast<std::size_t>(image->w) * 4;
  pixels.data.resize(row * image->h);
  for (int y = 0; y < image->h; ++y) {
    const auto* from = static_cast<const std::uint8_t*>(image->pixels);
    std::memcpy(&pixels.data[y * row], from + static_cast<std::ptrdiff_t>(y) * image->pitch, row);
  }
  multiplyByAlpha(pixels);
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

}  // namespace engine
