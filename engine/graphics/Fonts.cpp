#include "engine/graphics/Fonts.h"

#include <fmt/format.h>
#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_STROKER_H

#include <algorithm>
#include <cmath>
#include <set>

#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/graphics/Pictures.h"
#include "engine/graphics/TextLayout.h"

namespace engine {
namespace {

class Library {
 public:
  static FT_Library get() {
    static const Library library;
    return library.library_;
  }

 private:
  Library() { FT_Init_FreeType(&library_); }
  ~Library() { FT_Done_FreeType(library_); }
  FT_Library library_ = nullptr;
};

}  // namespace

struct FontFile {
  explicit FontFile(std::string content) : data(std::move(content)) {
    if (FT_New_Memory_Face(Library::get(), reinterpret_cast<const FT_Byte*>(data.data()),
                           static_cast<FT_Long>(data.size()), 0, &face) != 0) {
      face = nullptr;
    } else if (!FT_IS_SCALABLE(face) || face->units_per_EM == 0) {
      FT_Done_Face(face);
      face = nullptr;
    }
  }
  ~FontFile() {
    if (face) FT_Done_Face(face);
  }
  FontFile(const FontFile&) = delete;
  FontFile& operator=(const FontFile&) = delete;

  std::string data;  // the face reads from it
  FT_Face face = nullptr;
  std::set<char32_t> lacking;
};

Font::Font(std::shared_ptr<FontFile> file, float size, float pixelsPerPoint)
    : file_(std::move(file)), size_(size), pixelsPerPoint_(pixelsPerPoint) {
  if (!file_) {  // without any font, texts keep the room they would take
    ascent_ = std::round(size_ * 0.8F);
    lineHeight_ = std::max(1.F, std::round(size_ * 1.2F));
    return;
  }
  const FT_Face face = file_->face;
  const float unit = size_ / static_cast<float>(face->units_per_EM);
  ascent_ = std::round(static_cast<float>(face->ascender) * unit);
  lineHeight_ = std::max(1.F, ascent_ + std::round(static_cast<float>(-face->descender) * unit));
}

Font::~Font() = default;

const Glyph& Font::glyph(char32_t character) {
  const auto known = glyphs_.find(character);
  return known != glyphs_.end() ? known->second
                                : glyphs_.emplace(character, draw(character, false)).first->second;
}

const Glyph& Font::outline(char32_t character) {
  const auto known = outlines_.find(character);
  return known != outlines_.end()
             ? known->second
             : outlines_.emplace(character, draw(character, true)).first->second;
}

Glyph Font::draw(char32_t character, bool outlined) {
  if (!file_) return {};
  const FT_Face face = file_->face;
  const FT_UInt index = FT_Get_Char_Index(face, character);
  if (index == 0) {
    if (file_->lacking.insert(character).second)
      log::warning("the font lacks '{}'", text::encode(character));
    return {};
  }
  FT_Set_Char_Size(face, 0, std::lround(size_ * pixelsPerPoint_ * 64), 72, 72);
  if (FT_Load_Glyph(face, index, FT_LOAD_DEFAULT) != 0) return {};
  Glyph glyph;
  // In whole points, whatever the window's size: texts break at the same places everywhere.
  glyph.advance =
      std::round(static_cast<float>(face->glyph->linearHoriAdvance) / 65536 / pixelsPerPoint_);

  FT_Glyph shape = nullptr;
  if (FT_Get_Glyph(face->glyph, &shape) != 0) return glyph;
  if (outlined) {
    FT_Stroker stroker = nullptr;
    FT_Stroker_New(Library::get(), &stroker);
    FT_Stroker_Set(stroker, std::lround(pixelsPerPoint_ * 64), FT_STROKER_LINECAP_ROUND,
                   FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph_StrokeBorder(&shape, stroker, 0, 1);
    FT_Stroker_Done(stroker);
  }
  if (FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, 1) == 0) {
    const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
    const FT_Bitmap& bitmap = drawn->bitmap;
    if (bitmap.width > 0 && bitmap.rows > 0) {
      Pixels pixels{static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows), {}};
      pixels.data.reserve(static_cast<std::size_t>(bitmap.width) * bitmap.rows * 4);
      for (unsigned y = 0; y < bitmap.rows; ++y) {
        const unsigned char* row = bitmap.buffer + static_cast<std::ptrdiff_t>(y) * bitmap.pitch;
        for (unsigned x = 0; x < bitmap.width; ++x)
          pixels.data.insert(pixels.data.end(), 4, row[x]);
      }
      glyph.size = {static_cast<float>(bitmap.width) / pixelsPerPoint_,
                    static_cast<float>(bitmap.rows) / pixelsPerPoint_};
      glyph.place = {static_cast<float>(drawn->left) / pixelsPerPoint_,
                     static_cast<float>(drawn->top) / pixelsPerPoint_ - glyph.size.height};
      glyph.texture = std::make_shared<const Texture>(std::move(pixels));
    }
  }
  FT_Done_Glyph(shape);
  return glyph;
}

const BitmapFont::Glyph* BitmapFont::find(char32_t character) const {
  const auto found = glyphs.find(character);
  if (found != glyphs.end()) return &found->second;
  if (lacking.insert(character).second)
    log::warning("the bitmap font {} lacks '{}'", name, text::encode(character));
  return nullptr;
}

Fonts::Fonts(const Files& files) : files_(files) {}
Fonts::~Fonts() = default;

void Fonts::setPixelsPerPoint(float pixels) {
  if (pixels == pixelsPerPoint_) return;
  pixelsPerPoint_ = pixels;
  fonts_.clear();
  ++generation_;
}

std::shared_ptr<FontFile> Fonts::open(const std::string& name) {
  const auto known = opened_.find(name);
  if (known != opened_.end()) return known->second;
  std::shared_ptr<FontFile> file;
  if (auto content = files_.read(name)) file = std::make_shared<FontFile>(std::move(*content));
  if (!file || !file->face) {
    log::warning("the font {} cannot be read", name);
    file = name == default_ ? nullptr : open(default_);
  }
  return opened_[name] = file;
}

std::shared_ptr<Font> Fonts::find(const std::string& name, float size) {
  const std::string& wanted = name.empty() ? default_ : name;
  auto& font = fonts_[fmt::format("{}:{}", wanted, size)];
  if (!font) font = std::make_shared<Font>(open(wanted), size, pixelsPerPoint_);
  return font;
}

std::vector<std::string> Fonts::missing() const {
  std::vector<std::string> result;
  const auto add = [&](const std::string& font, const std::set<char32_t>& lacking) {
    for (const char32_t character : lacking)
      result.push_back(fmt::format("{}: '{}'", font, text::encode(character)));
  };
  for (const auto& [name, file] : opened_)
    if (file) add(name, file->lacking);
  for (const auto& [name, font] : bitmaps_) add(name, font->lacking);
  return result;
}

Size Fonts::measure(std::string_view text, const TextStyle& style) {
  return TextLayout(*this, text, style).size();
}

std::shared_ptr<const BitmapFont> Fonts::bitmap(std::string_view name, Pictures& pictures) {
  auto& known = bitmaps_[std::string(name)];
  if (known) return known;
  auto font = std::make_shared<BitmapFont>();
  font->name = name;
  const auto text = files_.read(name);
  const auto record = text ? json::parse(*text) : std::nullopt;
  if (!record) {
    log::warning("the bitmap font {} cannot be read", name);
    return known = font;
  }
  const Frame sheet = pictures.find(json::text(*record, "texture"));
  font->texture = sheet.texture;
  font->lineHeight = static_cast<float>(json::number(*record, "lineHeight"));
  for (const auto& [character, glyph] : json::at(*record, "glyphs").items()) {
    const auto number = [&](std::string_view key, std::size_t at) {
      const Json& list = json::list(glyph, key);
      return at < list.size() ? static_cast<float>(json::number(list[at]).value_or(0)) : 0.F;
    };
    const Rect area{number("rect", 0), number("rect", 1), number("rect", 2), number("rect", 3)};
    std::size_t at = 0;
    if (character.empty() || intersect(area, {0, 0, sheet.size.width, sheet.size.height}) != area)
      continue;
    font->glyphs[text::next(character, at)] = {area,
                                               {number("offset", 0), number("offset", 1)},
                                               static_cast<float>(json::number(glyph, "advance"))};
  }
  return known = font;
}

}  // namespace engine
