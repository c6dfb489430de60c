#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "engine/graphics/Geometry.h"
#include "engine/graphics/PagePacker.h"
#include "engine/graphics/Texture.h"

namespace engine {

// `either`: each pixel of the picture lies on one of the screen, so that both look the same.
enum class Sampling : std::uint8_t { smooth, nearest, either };
// `replace` puts a picture in the place of what was there, `inside` too, but only where that was
// not clear: with the two, one picture masks another on a Snapshot.
enum class Blend : std::uint8_t { normal, additive, multiply, screen, replace, inside };

// How something is drawn, beyond its place and colour. Neighbours that agree in this go to the
// driver together.
struct PaintStyle {
  Sampling sampling = Sampling::smooth;
  Blend blend = Blend::normal;
  bool grey = false;

  friend bool operator==(const PaintStyle&, const PaintStyle&) = default;
};

// Speaks to the driver. All pictures and glyphs lie on a few large pages, and a frame is gathered
// as one list of quads, so that a screen takes a handful of calls. Needs a current OpenGL ES 3
// context, without depth and stencil buffers.
class Renderer {
 public:
  struct Vertex {
    float x, y;   // on the screen, in design points
    float u, v;   // on the page, 0 to 1
    Color color;  // multiplied by its alpha
  };
  using Quad = std::array<Vertex, 4>;

  // Where a texture lies: its upper left corner and one point of it, in page coordinates.
  struct Placed {
    int page;
    float u, v, point;
  };

  Renderer();
  ~Renderer();
  Renderer(const Renderer&) = delete;
  Renderer& operator=(const Renderer&) = delete;

  // The running renderer, if there is one.
  static Renderer* current();

  // What is seen where nothing is drawn.
  void setGround(Color color) { ground_ = color; }

  void begin(Size framebuffer);
  void end();

  // Brings the texture's pixels to the driver when they are not there yet.
  const Placed placed(const Texture& texture) {
    if (texture.page_ < 0 || (texture.laid_ < texture.density_ && sharp_)) upload(texture);
    return {texture.page_, static_cast<float>(texture.x_) * pixel_,
            static_cast<float>(texture.y_) * pixel_, static_cast<float>(texture.laid_) * pixel_};
  }
  // Adds an empty page when fewer than so many are there. It takes the driver long, so it is best
  // done before somebody waits for its pictures.
  void makeRoom(int pages);
  // How many pixels of what is drawn on make a design point.
  float pixelsPerPoint() const { return pixelsPerPoint_; }
  // 4 x 4 of them, for plain areas.
  const Texture& whitePixels() const { return white_; }
  void release(const Texture& texture);

  void add(int page, const PaintStyle& style, const Quad& quad) {
    if (page != run_.page || style != run_.style) startRun(page, style);
    quads_.push_back(quad);
  }

  // Shows only what lies where the mask is not transparent. `toMask` leads from the screen to the
  // mask's points.
  void setMask(const Texture* mask, const Affine& toMask);

  // Draws into a texture of its own until `endTarget`.
  std::shared_ptr<const Texture> beginTarget(Size size);
  void endTarget();

  Pixels readBack();  // what was drawn last, top row first

  struct Usage {
    int calls = 0;
    std::size_t quads = 0;
    int late = 0;  // pictures that the frame had to wait for: their files were read in its midst
  };
  Usage usage() const { return usage_; }  // of the last frame

 private:
  struct Mask {
    int page = -1;
    Affine toPage;
    Rect part;  // of the page
    friend bool operator==(const Mask& a, const Mask& b) {
      return a.page == b.page && a.part == b.part && a.toPage.x == b.toPage.x &&
             a.toPage.y == b.toPage.y && a.toPage.a == b.toPage.a && a.toPage.b == b.toPage.b &&
             a.toPage.c == b.toPage.c && a.toPage.d == b.toPage.d;
    }
  };
  // Quads that go to the driver with the same settings.
  struct Run {
    int page = -1;
    PaintStyle style;
    int mask = -1;
    std::size_t first = 0;
  };
  struct Page {
    unsigned texture = 0;
    PagePacker packer;
  };
  struct Program;

  void upload(const Texture& texture);
  int addPage();
  void startRun(int page, const PaintStyle& style);
  void flush();
  void draw(const Run& run, std::size_t end);
  void useTarget();

  Texture white_{Pixels{4, 4, std::vector<std::uint8_t>(4 * 4 * 4, 255)}};
  int pageSize_ = 0;
  float pixel_ = 0;
  std::size_t quadsPerCall_ = 0;
  std::vector<Page> pages_;
  std::vector<Quad> quads_;
  std::vector<Run> runs_;
  std::vector<Mask> masks_;
  Run run_;
  std::unique_ptr<Program> plain_, special_;
  unsigned vertices_ = 0, indices_ = 0, array_ = 0;
  std::array<unsigned, 2> samplers_{};
  Size framebuffer_;
  float pixelsPerPoint_ = 1;
  bool sharp_ = false;  // the window is large enough for pictures with two pixels a point
  Color ground_{0, 0, 0, 255};
  struct Target {
    unsigned framebuffer = 0;
    unsigned scratch = 0;
    std::shared_ptr<const Texture> texture;
    Size size;
  };
  std::vector<Target> targets_;
  Usage usage_, counting_;
};

}  // namespace engine
