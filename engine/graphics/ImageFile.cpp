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

ImageHead headOf(std::size_t width, std::size_t height, int density = 1) {
  if (std::min(width, height) == 0 || std::max(width, height) > longestSide) return {};
  return {static_cast<int>(width), static_cast<int>(height), density};
}

ImageHead pngHead(std::string_view data) {
  const std::size_t width = number(data, 16, 4), height = number(data, 20, 4);
  // 144 pixels an inch, counted by the metre, right behind the size.
  const bool dense = data.substr(37, 4) == "pHYs" && number(data, 41, 4) == 5669;
  return headOf(width, height, dense && width % 2 == 0 && height % 2 == 0 ? 2 : 1);
}

// A JPEG tells its size in the first segment that begins a frame.
ImageHead jpegHead(std::string_view data) {
  for (std::size_t at = 2; at + 9 <= data.size();) {
    const auto mark = static_cast<unsigned char>(data[at + 1]);
    if (static_cast<unsigned char>(data[at]) != 0xFF) return {};
    const bool frame = mark >= 0xC0 && mark <= 0xCF && mark != 0xC4 && mark != 0xC8 && mark != 0xCC;
    if (frame) return headOf(number(data, at + 7, 2), number(data, at + 5, 2));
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
  std::uint8_t* at = pixels.data.data();
  for (const std::uint8_t* end = at + pixels.data.size(); at != end; at += 4) {
    const int alpha = at[3];
    if (alpha == 255) continue;
    for (int i = 0; i < 3; ++i) at[i] = static_cast<std::uint8_t>((at[i] * alpha + 127) / 255);
  }
}

}  // namespace

ImageHead imageHead(const std::string& file) {
  std::ifstream in(file, std::ios::binary);
  std::string head(54, '\0');
  in.read(head.data(), static_cast<std::streamsize>(head.size()));
  if (!in) return {};
  if (head.starts_with(pngStart)) return pngHead(head);
  if (head.starts_with(jpegStart)) return jpegHead(readWholeFile(file).value_or(""));
  return {};
}

Pixels decodeImage(const std::string& file) {
  const auto data = readWholeFile(file);
  if (!data || !isWhole(*data)) return {};
  const std::unique_ptr<SDL_RWops, decltype(&SDL_RWclose)> reader(
      SDL_RWFromConstMem(data->data(), static_cast<int>(data->size())), SDL_RWclose);
  const auto decode = data->starts_with(pngStart) ? IMG_LoadPNG_RW : IMG_LoadJPG_RW;
  const Surface raw(reader ? decode(reader.get()) : nullptr, SDL_FreeSurface);
  if (!raw || headOf(raw->w, raw->h).width == 0) return {};
  Pixels pixels{raw->w, raw->h, {}};
  pixels.data.resize(static_cast<std::size_t>(raw->w) * raw->h * 4);
  const Surface converted(SDL_CreateRGBSurfaceWithFormatFrom(pixels.data.data(), raw->w, raw->h, 32,
                                                             raw->w * 4, SDL_PIXELFORMAT_ABGR8888),
                          SDL_FreeSurface);
  SDL_SetSurfaceBlendMode(raw.get(), SDL_BLENDMODE_NONE);
  if (!converted || SDL_BlitSurface(raw.get(), nullptr, converted.get(), nullptr) != 0) return {};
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
