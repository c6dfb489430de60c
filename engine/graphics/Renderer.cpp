#include "engine/graphics/Renderer.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <stdexcept>
#include <string_view>
#include <utility>

#include "engine/base/Log.h"
#include "engine/graphics/ImageFile.h"

namespace engine {
namespace {

constexpr int largestPage = 2048;  // made in the midst of a frame, so not too large
constexpr int margin =
    1;  // each picture's edge is repeated around it, so that no neighbour shines in

constexpr const char* vertexShader = R"(#version 300 es
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 onPage;
layout(location = 2) in vec4 tint;
uniform vec4 view;
#ifdef SPECIAL
uniform vec3 maskU, maskV;
out vec2 mask;
#endif
out vec2 at;
out vec4 color;
void main() {
  gl_Position = vec4(place * view.xy + view.zw, 0.0, 1.0);
  at = onPage;
  color = tint;
#ifdef SPECIAL
  vec3 p = vec3(place, 1.0);
  mask = vec2(dot(maskU, p), dot(maskV, p));
#endif
})";

constexpr const char* fragmentShader = R"(#version 300 es
precision mediump float;
precision highp sampler2D;
uniform sampler2D page;
in highp vec2 at;
in vec4 color;
out vec4 pixel;
#ifdef SPECIAL
uniform sampler2D maskPage;
uniform vec4 maskPart;
uniform float grey, masked;
in highp vec2 mask;
#endif
void main() {
  pixel = texture(page, at) * color;
#ifdef SPECIAL
  pixel.rgb = mix(pixel.rgb, vec3(dot(pixel.rgb, vec3(0.3, 0.59, 0.11))), grey);
  if (masked > 0.5) {
    // Nearly clear already counts as seen; the last step keeps the edge smooth.
    float seen = clamp(texture(maskPage, mask).a * 8.0, 0.0, 1.0);
    bool inside = all(greaterThanEqual(mask, maskPart.xy)) && all(lessThanEqual(mask, maskPart.zw));
    pixel *= inside ? seen : 0.0;
  }
#endif
})";

unsigned compile(unsigned kind, std::string_view define, std::string_view source) {
  const auto firstLine = source.find('\n') + 1;
  const std::string text = std::string(source.substr(0, firstLine)) + std::string(define) +
                           std::string(source.substr(firstLine));
  const unsigned shader = glCreateShader(kind);
  const char* start = text.c_str();
  glShaderSource(shader, 1, &start, nullptr);
  glCompileShader(shader);
  int fine = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &fine);
  if (!fine) {
    char message[1024] = "";
    glGetShaderInfoLog(shader, sizeof message, nullptr, message);
    throw std::runtime_error(std::string("a shader does not compile: ") + message);
  }
  return shader;
}

Renderer* running = nullptr;

// Stretches a picture to another size; nothing becomes clear pixels.
Pixels fitted(const Pixels& pixels, int width, int height) {
  Pixels result{width, height, {}};
  result.data.resize(static_cast<std::size_t>(width) * height * 4);
  if (pixels.empty()) return result;
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      const int from = y * pixels.height / height * pixels.width + x * pixels.width / width;
      std::memcpy(&result.data[(static_cast<std::size_t>(y) * width + x) * 4],
                  &pixels.data[static_cast<std::size_t>(from) * 4], 4);
    }
  }
  return result;
}

// One pixel for every four. Small windows show pictures at less than half their size, where thin
// lines would break.
Pixels halved(const Pixels& pixels) {
  Pixels result{pixels.width / 2, pixels.height / 2, {}};
  result.data.reserve(pixels.data.size() / 4);
  const std::size_t row = static_cast<std::size_t>(pixels.width) * 4;
  for (int y = 0; y < result.height; ++y) {
    const std::uint8_t* from = &pixels.data[2 * y * row];
    for (int x = 0; x < result.width; ++x, from += 8) {
      for (int i = 0; i < 4; ++i) {
        const int sum = from[i] + from[i + 4] + from[i + row] + from[i + row + 4];
        result.data.push_back(static_cast<std::uint8_t>((sum + 2) / 4));
      }
    }
  }
  return result;
}

// Repeats the outermost pixels around the picture.
std::vector<std::uint8_t> withMargin(const Pixels& pixels) {
  const int width = pixels.width + 2 * margin, height = pixels.height + 2 * margin;
  std::vector<std::uint8_t> wide(static_cast<std::size_t>(width) * height * 4);
  for (int y = 0; y < height; ++y) {
    const int from = std::clamp(y - margin, 0, pixels.height - 1);
    const std::uint8_t* row = &pixels.data[static_cast<std::size_t>(from) * pixels.width * 4];
    std::uint8_t* out = &wide[static_cast<std::size_t>(y) * width * 4];
    std::memcpy(out, row, 4);
    std::memcpy(out + 4 * margin, row, static_cast<std::size_t>(pixels.width) * 4);
    std::memcpy(out + 4 * (width - margin), row + 4 * (pixels.width - 1), 4);
  }
  return wide;
}

}  // namespace

struct Renderer::Program {
  explicit Program(std::string_view define) : id(glCreateProgram()) {
    const unsigned parts[] = {compile(GL_VERTEX_SHADER, define, vertexShader),
                              compile(GL_FRAGMENT_SHADER, define, fragmentShader)};
    for (const unsigned part : parts) glAttachShader(id, part);
    glLinkProgram(id);
    for (const unsigned part : parts) glDeleteShader(part);
    glUseProgram(id);
    view = glGetUniformLocation(id, "view");
    maskU = glGetUniformLocation(id, "maskU");
    maskV = glGetUniformLocation(id, "maskV");
    maskPart = glGetUniformLocation(id, "maskPart");
    grey = glGetUniformLocation(id, "grey");
    masked = glGetUniformLocation(id, "masked");
    glUniform1i(glGetUniformLocation(id, "page"), 0);
    glUniform1i(glGetUniformLocation(id, "maskPage"), 1);
  }
  ~Program() { glDeleteProgram(id); }
  Program(const Program&) = delete;
  Program& operator=(const Program&) = delete;

  unsigned id;
  int view, maskU, maskV, maskPart, grey, masked;
};

Renderer* Renderer::current() { return running; }

Renderer::Renderer() {
  int limit = 0;
  glGetIntegerv(GL_MAX_TEXTURE_SIZE, &limit);
  pageSize_ = std::min(limit, largestPage);
  pixel_ = 1.F / static_cast<float>(pageSize_);
  // A software driver fills upright rectangles fast, but only in short calls; others are charged by
  // the call.
  const char* driver = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  const bool software =
      driver && std::string_view(driver).find("llvmpipe") != std::string_view::npos;
  quadsPerCall_ = software ? 160 : 10'000;

  plain_ = std::make_unique<Program>("");
  special_ = std::make_unique<Program>("#define SPECIAL\n");
  glGenVertexArrays(1, &array_);
  glBindVertexArray(array_);
  glGenBuffers(1, &vertices_);
  glGenBuffers(1, &indices_);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices_);
  std::vector<std::uint16_t> corners;
  for (std::size_t i = 0; i < quadsPerCall_; ++i) {
    for (const int corner : {0, 1, 2, 2, 1, 3})
      corners.push_back(static_cast<std::uint16_t>(i * 4 + corner));
  }
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(corners.size() * 2), corners.data(),
               GL_STATIC_DRAW);
  for (const unsigned slot : {0, 1, 2}) glEnableVertexAttribArray(slot);

  glGenSamplers(2, samplers_.data());
  for (int i = 0; i < 2; ++i) {
    const int filter = i == 0 ? GL_LINEAR : GL_NEAREST;
    glSamplerParameteri(samplers_[i], GL_TEXTURE_MIN_FILTER, filter);
    glSamplerParameteri(samplers_[i], GL_TEXTURE_MAG_FILTER, filter);
    glSamplerParameteri(samplers_[i], GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glSamplerParameteri(samplers_[i], GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  }
  glEnable(GL_BLEND);
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  running = this;
}

Renderer::~Renderer() {
  if (running == this) running = nullptr;
  for (const Page& page : pages_) glDeleteTextures(1, &page.texture);
  glDeleteSamplers(2, samplers_.data());
  glDeleteBuffers(1, &vertices_);
  glDeleteBuffers(1, &indices_);
  glDeleteVertexArrays(1, &array_);
}

// --- Pages

void Renderer::makeRoom(int pages) {
  const auto empty = [](const Page& page) { return page.packer.empty(); };
  if (std::ranges::count_if(pages_, empty) < pages) addPage();
}

int Renderer::addPage() {
  Page page{0, PagePacker(pageSize_)};
  glGenTextures(1, &page.texture);
  glBindTexture(GL_TEXTURE_2D, page.texture);
  glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, pageSize_, pageSize_);
  pages_.push_back(std::move(page));
  return static_cast<int>(pages_.size()) - 1;
}

void Renderer::upload(const Texture& texture) {
  if (texture.page_ >= 0) release(texture);  // the window has grown
  if (texture.pixels_.empty() && !texture.file_.empty()) {
    ++counting_.late;
    texture.pixels_ = decodeImage(texture.file_);
  }
  // A file whose head was fine but whose pixels are not, or that has changed since.
  if (texture.pixels_.width != texture.width_ || texture.pixels_.height != texture.height_) {
    log::warning("the picture {} is damaged", texture.file_);
    texture.pixels_ = fitted(decodeImage(texture.standIn_), texture.width_, texture.height_);
  }
  Pixels pixels = std::exchange(texture.pixels_, {});
  texture.laid_ = sharp_ ? texture.density_ : 1;
  if (texture.laid_ < texture.density_) pixels = halved(pixels);
  const int width = pixels.width + 2 * margin, height = pixels.height + 2 * margin;
  std::optional<PagePacker::Place> place;
  int at = 0;
  for (; at < static_cast<int>(pages_.size()) && !place; ++at)
    place = pages_[at].packer.take(width, height);
  if (!place) {
    at = addPage() + 1;
    place = pages_.back().packer.take(width, height);
  }
  texture.page_ = at - 1;
  texture.x_ = place->x + margin;
  texture.y_ = place->y + margin;
  const auto data = withMargin(pixels);
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, pages_[texture.page_].texture);
  glTexSubImage2D(GL_TEXTURE_2D, 0, place->x, place->y, width, height, GL_RGBA, GL_UNSIGNED_BYTE,
                  data.data());
}

void Renderer::release(const Texture& texture) {
  const auto side = [&](int pixels) {
    return pixels * texture.laid_ / texture.density_ + 2 * margin;
  };
  pages_[texture.page_].packer.giveBack(
      {texture.x_ - margin, texture.y_ - margin, side(texture.width_), side(texture.height_)});
}

// --- A frame

void Renderer::begin(Size framebuffer) {
  running = this;  // of several windows the one that is drawn
  framebuffer_ = framebuffer;
  counting_ = {};
  useTarget();
  sharp_ = pixelsPerPoint_ > 1.25F;
  const auto share = [](std::uint8_t value) { return static_cast<float>(value) / 255; };
  glClearColor(share(ground_.r), share(ground_.g), share(ground_.b), 1);
  glClear(GL_COLOR_BUFFER_BIT);
}

void Renderer::end() {
  flush();
  usage_ = counting_;
}

void Renderer::useTarget() {
  const bool screen = targets_.empty();
  glBindFramebuffer(GL_FRAMEBUFFER, screen ? 0 : targets_.back().framebuffer);
  // The design area is shown whole, in the middle.
  const Size area = screen ? designSize : targets_.back().size;
  const Size room = screen ? framebuffer_ : targets_.back().texture->size();
  pixelsPerPoint_ = std::min(room.width / area.width, room.height / area.height);
  const float width = area.width * pixelsPerPoint_, height = area.height * pixelsPerPoint_;
  glViewport(static_cast<int>((room.width - width) / 2),
             static_cast<int>((room.height - height) / 2), static_cast<int>(width),
             static_cast<int>(height));
  // A texture has its first row on top, a screen at the bottom.
  const float up = screen ? 1 : -1;
  for (const auto& program : {plain_.get(), special_.get()}) {
    glUseProgram(program->id);
    glUniform4f(program->view, 2 / area.width, up * 2 / area.height, -1, -up);
  }
}

void Renderer::startRun(int page, const PaintStyle& style) {
  // What looks the same either way follows its neighbours.
  const bool either = style.sampling == Sampling::either || run_.style.sampling == Sampling::either;
  if (either && page == run_.page && style.blend == run_.style.blend &&
      style.grey == run_.style.grey) {
    if (style.sampling != Sampling::either) run_.style = runs_.back().style = style;
    return;
  }
  run_.page = page;
  run_.style = style;
  run_.first = quads_.size();
  runs_.push_back(run_);
}

void Renderer::setMask(const Texture* mask, const Affine& toMask) {
  run_.page = -1;  // the next quad starts a run
  run_.mask = -1;
  if (!mask) return;
  const Placed at = placed(*mask);
  const Affine toPage = Affine{at.point, 0, 0, at.point, at.u, at.v} * toMask;
  run_.mask = static_cast<int>(masks_.size());
  masks_.push_back({at.page,
                    toPage,
                    {at.u, at.v, mask->size().width * at.point, mask->size().height * at.point}});
}

void Renderer::flush() {
  if (!quads_.empty()) {
    glBindVertexArray(array_);
    glBindBuffer(GL_ARRAY_BUFFER, vertices_);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(quads_.size() * sizeof(Quad)),
                 quads_.data(), GL_STREAM_DRAW);
    for (std::size_t i = 0; i < runs_.size(); ++i) {
      draw(runs_[i], i + 1 < runs_.size() ? runs_[i + 1].first : quads_.size());
    }
  }
  counting_.quads += quads_.size();
  quads_.clear();
  runs_.clear();
  run_.page = -1;
  if (run_.mask < 0) {
    masks_.clear();
  }
}

void Renderer::draw(const Run& run, std::size_t end) {
  if (run.first == end) return;
  const bool special = run.style.grey || run.mask >= 0;
  const Program& program = special ? *special_ : *plain_;
  glUseProgram(program.id);
  if (special) {
    glUniform1f(program.grey, run.style.grey ? 1.F : 0.F);
    glUniform1f(program.masked, run.mask >= 0 ? 1.F : 0.F);
    if (run.mask >= 0) {
      const Mask& mask = masks_[run.mask];
      glUniform3f(program.maskU, mask.toPage.a, mask.toPage.c, mask.toPage.x);
      glUniform3f(program.maskV, mask.toPage.b, mask.toPage.d, mask.toPage.y);
      glUniform4f(program.maskPart, mask.part.x, mask.part.y, mask.part.right(), mask.part.top());
      glActiveTexture(GL_TEXTURE1);
      glBindTexture(GL_TEXTURE_2D, pages_[mask.page].texture);
      glBindSampler(1, samplers_[0]);
    }
  }
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, pages_[run.page].texture);
  glBindSampler(0, samplers_[run.style.sampling == Sampling::smooth ? 0 : 1]);
  switch (run.style.blend) {
    case Blend::replace:
      glBlendFunc(GL_ONE, GL_ZERO);
      break;
    case Blend::inside:
      glBlendFunc(GL_DST_ALPHA, GL_ZERO);
      break;
    case Blend::normal:
      glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
      break;
    case Blend::additive:
      glBlendFunc(GL_ONE, GL_ONE);
      break;
    case Blend::multiply:
      glBlendFunc(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA);
      break;
    case Blend::screen:
      glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_COLOR);
      break;
  }
  for (std::size_t first = run.first; first < end; first += quadsPerCall_) {
    const std::size_t count = std::min(quadsPerCall_, end - first);
    // OpenGL takes places in the bound buffer as pointers.
    const auto place = [start = first * sizeof(Quad)](std::size_t field) {
      return reinterpret_cast<const void*>(start + field);  // NOLINT(performance-no-int-to-ptr)
    };
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), place(offsetof(Vertex, x)));
    glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), place(offsetof(Vertex, u)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex),
                          place(offsetof(Vertex, color)));
    glDrawElements(GL_TRIANGLES, static_cast<int>(count * 6), GL_UNSIGNED_SHORT, nullptr);
    ++counting_.calls;
  }
}

// --- Targets

std::shared_ptr<const Texture> Renderer::beginTarget(Size size) {
  flush();
  Target target;
  target.size = {std::max(1.F, size.width), std::max(1.F, size.height)};
  const auto side = [this](float length) {  // as sharp as the screen
    return static_cast<int>(
        std::clamp(std::ceil(length * pixelsPerPoint_), 1.F, static_cast<float>(longestSide)));
  };
  Pixels clear{side(size.width), side(size.height), {}};
  clear.data.resize(static_cast<std::size_t>(clear.width) * clear.height * 4);
  target.texture = std::make_shared<const Texture>(std::move(clear));
  placed(*target.texture);
  glGenTextures(1, &target.scratch);
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, target.scratch);
  glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, target.texture->width(), target.texture->height());
  glGenFramebuffers(1, &target.framebuffer);
  glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, target.scratch, 0);
  targets_.push_back(target);
  useTarget();
  glClearColor(0, 0, 0, 0);
  glClear(GL_COLOR_BUFFER_BIT);
  return target.texture;
}

void Renderer::endTarget() {
  flush();
  const Target target = targets_.back();
  targets_.pop_back();
  const Texture& texture = *target.texture;
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, pages_[texture.page_].texture);
  glCopyTexSubImage2D(GL_TEXTURE_2D, 0, texture.x_, texture.y_, 0, 0, texture.width(),
                      texture.height());
  glDeleteFramebuffers(1, &target.framebuffer);
  glDeleteTextures(1, &target.scratch);
  useTarget();
}

Pixels Renderer::readBack() {
  Pixels pixels{static_cast<int>(framebuffer_.width), static_cast<int>(framebuffer_.height), {}};
  const std::size_t row = static_cast<std::size_t>(pixels.width) * 4;
  std::vector<std::uint8_t> bottomUp(row * pixels.height);
  glReadPixels(0, 0, pixels.width, pixels.height, GL_RGBA, GL_UNSIGNED_BYTE, bottomUp.data());
  pixels.data.resize(bottomUp.size());
  // The screen's own alpha means nothing.
  for (std::size_t i = 3; i < bottomUp.size(); i += 4) bottomUp[i] = 255;
  for (int y = 0; y < pixels.height; ++y) {
    std::memcpy(&pixels.data[y * row], &bottomUp[(pixels.height - 1 - y) * row], row);
  }
  return pixels;
}

}  // namespace engine
