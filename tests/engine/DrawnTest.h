#pragma once

#include <cstdlib>
#include <fstream>

#include "engine/graphics/ImageFile.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Renderer.h"
#include "engine/platform/Window.h"
#include "engine/scene/Clip.h"
#include "engine/scene/Label.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Sprite.h"
#include "tests/engine/EngineTest.h"

namespace engine {

inline void PrintTo(Color c, std::ostream* out) {
  *out << '(' << int{c.r} << ' ' << int{c.g} << ' ' << int{c.b} << ' ' << int{c.a} << ')';
}
inline void PrintTo(const Size& s, std::ostream* out) { *out << s.width << " x " << s.height; }

inline constexpr Color black{0, 0, 0}, red{255, 0, 0}, green{0, 255, 0}, blue{0, 0, 255};

// An engine that draws without a window, and pictures to draw with.
class DrawnTest : public EngineTest {
 protected:
  DrawnTest() { files.addSearchPath(folder); }

  static Pixels plain(int width, int height, Color color) {
    Pixels pixels{width, height, {}};
    for (int i = 0; i < width * height; ++i)
      pixels.data.insert(pixels.data.end(), {color.r, color.g, color.b, color.a});
    return pixels;
  }
  // The left half in one colour, the right half in another.
  static Pixels halves(int width, int height, Color left, Color right) {
    Pixels pixels = plain(width, height, left);
    for (int i = 0; i < width * height; ++i) {
      if (i % width < width / 2) continue;
      const std::uint8_t color[] = {right.r, right.g, right.b, right.a};
      std::copy(std::begin(color), std::end(color), pixels.data.begin() + i * 4);
    }
    return pixels;
  }
  std::string save(const std::string& name, const Pixels& pixels) {
    std::filesystem::create_directories((folder / name).parent_path());
    EXPECT_TRUE(savePng(pixels, (folder / name).string()));
    return name;
  }
  // Two pixels make a point: the file names 144 an inch.
  std::string saveFine(const std::string& name, const Pixels& pixels) {
    save(name, pixels);
    std::string file = *readWholeFile(folder / name);
    file.insert(33, std::string_view("\0\0\0\x09pHYs\0\0\x16\x25\0\0\x16\x25\x01IR$\xf0", 21));
    write(name, file);
    return name;
  }
  void write(const std::string& name, std::string_view text) {
    std::filesystem::create_directories((folder / name).parent_path());
    std::ofstream(folder / name, std::ios::binary) << text;
  }

  void draw() {
    window().draw(engine);
    screen = window().renderer().readBack();
  }
  // What is seen at a place of the screen, in design points.
  Color at(float x, float y) const {
    const auto* p = &screen.data[((479 - static_cast<int>(y)) * 800 + static_cast<int>(x)) * 4];
    return {p[0], p[1], p[2]};
  }
  // The colours in a row, as letters: r, g, b, w, "." for black, "?" for any other.
  std::string row(float y, std::initializer_list<float> places) const {
    std::string seen;
    for (const float x : places) {
      const Color c = at(x, y);
      seen += c == red     ? 'r'
              : c == green ? 'g'
              : c == blue  ? 'b'
              : c == white ? 'w'
              : c == black ? '.'
                           : '?';
    }
    return seen;
  }
  // The box of everything that is not black.
  Rect ink() const {
    Rect box;
    for (int y = 0; y < 480; ++y) {
      for (int x = 0; x < 800; ++x) {
        if (at(static_cast<float>(x), static_cast<float>(y)) != black)
          box = unite(box, {static_cast<float>(x), static_cast<float>(y), 1, 1});
      }
    }
    return box;
  }
  // One for all tests: opening it takes longer than most of them. It is never closed: what the
  // driver leaks is told apart from our own leaks only while the driver is there.
  static Window& window() {
    static auto& shared = *new Window({.title = "test", .visible = false});
    return shared;
  }

  Pixels screen;
};

}  // namespace engine
