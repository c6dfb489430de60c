#include "benchmark/Drawing.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <functional>
#include <numbers>
#include <stdexcept>
#include <string_view>

#include "benchmark/Figure.h"
#include "engine/Engine.h"
#include "engine/base/Text.h"
#include "engine/graphics/Renderer.h"
#include "engine/platform/Window.h"
#include "engine/scene/Clip.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "tests/Shipped.h"

namespace benchmark {
namespace {

using namespace engine;

constexpr Color ground{24, 32, 48, 255};
constexpr float pictureSize = 64, fontSize = 20;

// The same numbers on every machine, so that pictures can be compared.
class Chance {
 public:
  int pick(int below) {
    state_ ^= state_ << 13;
    state_ ^= state_ >> 17;
    state_ ^= state_ << 5;
    return static_cast<int>(state_ % static_cast<std::uint32_t>(below));
  }
  int speed(int most) {  // from -most to most, never 0
    const int value = pick(2 * most) - most;
    return value < 0 ? value : value + 1;
  }
  std::string text(int length) {
    std::string result;
    while (length-- > 0) result += text::encode(static_cast<char32_t>(0x4E00 + pick(1000)));
    return result;
  }

 private:
  std::uint32_t state_ = 12345;
};

// Chequered pictures side by side in a square, each in its own colour, with a clear edge.
std::shared_ptr<const Texture> makeSheet(int size, int firstPicture) {
  Pixels pixels{size, size, std::vector<std::uint8_t>(static_cast<std::size_t>(size) * size * 4)};
  std::uint8_t* out = pixels.data.data();
  for (int y = 0; y < size; ++y) {
    for (int x = 0; x < size; ++x, out += 4) {
      const int picture = firstPicture + y / 64 * (size / 64) + x / 64;
      const int u = x % 64, v = y % 64;
      if (std::min(u, v) < 2 || std::max(u, v) >= 62) continue;
      const int shade = (u / 8 + v / 8) % 2 != 0 ? 2 : 1;
      for (int i = 0; i < 3; ++i)
        out[i] =
            static_cast<std::uint8_t>((64 + picture * std::array{37, 59, 83}[i] % 192) / shade);
      out[3] = 255;
    }
  }
  return std::make_shared<const Texture>(std::move(pixels));
}

Frame pictureOf(const std::shared_ptr<const Texture>& sheet, int picture) {
  const int columns = sheet->width() / 64;
  return {sheet,
          {static_cast<float>(picture % columns) * pictureSize,
           static_cast<float>(picture / columns) * pictureSize, pictureSize, pictureSize},
          {},
          {pictureSize, pictureSize},
          ""};
}

// Places here count from the top left corner of the screen, or of what the node lies in.
std::shared_ptr<Label> addText(Node& parent, const std::string& text, const TextStyle& style,
                               float x, float baseline, float height) {
  const auto label = parent.add<Label>(text, style);
  const auto font = Engine::current().fonts.find(style.font, style.size);
  label->setAnchor({0, 0});
  label->setPosition({x, height - baseline - (font->lineHeight() - font->ascent())});
  return label;
}

// Moves the scene to the frame of that number.
using Mover = std::function<void(int frame)>;

Mover sprites(Scene& scene) {
  struct Flight {
    std::shared_ptr<Sprite> sprite;
    int x, y, speedX, speedY, angle, turn;
  };
  Chance chance;
  const auto atlas = makeSheet(1024, 0);
  std::vector<Flight> all(2000);
  for (Flight& one : all) {
    one.x = chance.pick(896);
    one.y = chance.pick(576);
    one.speedX = chance.speed(4);
    one.speedY = chance.speed(4);
    one.angle = chance.pick(360);
    one.turn = chance.speed(3);
    one.sprite = scene.add<Sprite>(pictureOf(atlas, chance.pick(256)));
    one.sprite->setOpacity(128);
  }
  return [all = std::move(all)](int frame) {
    const auto wrap = [](int value, int size) { return (value % size + size) % size - 48; };
    for (const Flight& one : all) {
      one.sprite->setPosition({static_cast<float>(wrap(one.x + one.speedX * frame, 896)),
                               static_cast<float>(480 - wrap(one.y + one.speedY * frame, 576))});
      one.sprite->setRotation(static_cast<float>(one.angle + one.turn * frame));
    }
  };
}

Mover mixed(Scene& scene) {
  std::vector<std::shared_ptr<const Texture>> sheets;
  for (int i = 0; i < 24; ++i) sheets.push_back(makeSheet(256, 16 * i));
  for (int i = 0; i < 600; ++i) {
    const auto sprite = scene.add<Sprite>(pictureOf(sheets[i % 24], i / 24 % 16));
    sprite->setAnchor({0, 1});
    sprite->setPosition(
        {static_cast<float>(5 + 25 * (i % 30)), static_cast<float>(480 - 8 - 21 * (i / 30))});
  }
  return [](int) {};
}

Mover labels(Scene& scene, const std::string& font) {
  constexpr Color colors[] = {{}, {255, 220, 120}, {150, 230, 150}, {150, 190, 255}};
  Chance chance;
  std::vector<std::shared_ptr<Label>> all;
  for (int i = 0; i < 300; ++i) {
    const TextStyle style{
        .font = font, .size = fontSize, .color = colors[i % 4], .align = Align::left};
    all.push_back(addText(scene, chance.text(12), style, static_cast<float>(20 + 260 * (i % 3)),
                          static_cast<float>(30 + 4 * (i / 3)), 480));
  }
  return [all = std::move(all), chance](int frame) mutable {
    for (int i = 0; i < 30; ++i) all[30 * (frame % 10) + i]->setText(chance.text(12));
  };
}

Mover list(Scene& scene, const std::string& font) {
  constexpr Rect window{100, 40, 600, 400};
  const TextStyle style{.font = font, .size = fontSize, .align = Align::left};
  const auto atlas = makeSheet(1024, 0);
  const auto content = scene.add<ClipRect>(window)->add<Node>();
  Chance chance;
  std::vector<std::shared_ptr<Node>> cells;
  for (int c = 0; c < 40; ++c) {
    const auto cell = content->add<Node>();
    cell->setPosition({100.F + 150.F * static_cast<float>(c % 4),
                       480.F - 120.F - 80.F * static_cast<float>(c / 4)});
    const auto stretched = [&](Node& parent, int k, const Rect& place) {
      const auto sprite = parent.add<Sprite>(pictureOf(atlas, (6 * c + k) % 256));
      sprite->setAnchor({0, 1});
      sprite->setPosition({place.x, 80 - place.y});
      sprite->setScale({place.width / pictureSize, place.height / pictureSize});
    };
    constexpr Rect places[] = {
        {2, 2, 146, 76}, {6, 6, 48, 48}, {6, 58, 16, 16}, {22, 58, 16, 16}, {38, 58, 16, 16}};
    for (int k = 0; k < 5; ++k) stretched(*cell, k, places[k]);
    addText(*cell, chance.text(4), style, 60, 22, 80);
    addText(*cell, chance.text(4), style, 60, 45, 80);
    const auto corner = cell->add<ClipRect>(Rect{60, 80 - 52 - 22, 84, 22});
    stretched(*corner, 5, {50, 44, 120, 40});
    addText(*corner, chance.text(6), style, 54, 70, 80);
    cells.push_back(cell);
  }
  return [content, cells = std::move(cells)](int frame) {
    const int way = 3 * frame % 800, scrolled = way < 400 ? way : 800 - way;
    content->setPosition({0, static_cast<float>(scrolled)});
    for (int c = 0; c < 40; ++c) {
      const int top = 80 * (c / 4) - scrolled;
      cells[c]->setVisible(top > -80 && top < 400);
    }
  };
}

// The tree is built four times as large as it is seen, since its pictures are, and shrunk at its
// root.
Mover tree(Scene& scene) {
  constexpr float distances[] = {0, 110, 60, 32, 18, 10};
  const auto atlas = makeSheet(1024, 0);
  std::vector<std::shared_ptr<Node>> all;
  std::vector<int> depths;
  for (int i = 0; i < 5000; ++i) {
    const int parent = (i - 1) / 6;
    const auto sprite = std::make_shared<Sprite>(pictureOf(atlas, i % 256));
    sprite->setRotation(static_cast<float>(7 * i % 360));
    depths.push_back(i == 0 ? 0 : depths[parent] + 1);
    if (i == 0) {
      sprite->setPosition({400, 240});
      sprite->setScale(0.25F);
      scene.addChild(sprite);
    } else {
      const float angle = static_cast<float>((i - 1) % 6) * std::numbers::pi_v<float> / 3;
      const float far = 4 * distances[depths.back()];
      sprite->setPosition({32 + far * std::cos(angle), 32 - far * std::sin(angle)});
      all[parent]->addChild(sprite);
    }
    all.push_back(sprite);
  }
  return [all = std::move(all)](int frame) {
    const int first = frame % 20 != 0 ? frame % 20 : 20;
    for (int i = first; i < 5000; i += 20)
      all[i]->setRotation(static_cast<float>((7 * i + frame) % 360));
  };
}

double clockTime(clockid_t clock) {
  timespec time{};
  clock_gettime(clock, &time);
  return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

void writePicture(const Pixels& pixels, const char* file) {
  const std::unique_ptr<std::FILE, decltype(&std::fclose)> out(std::fopen(file, "wb"), std::fclose);
  if (!out) throw std::runtime_error(std::string("cannot write ") + file);
  std::fprintf(out.get(), "P6 %d %d 255\n", pixels.width, pixels.height);
  for (std::size_t i = 0; i < pixels.data.size(); i += 4)
    std::fwrite(&pixels.data[i], 1, 3, out.get());
}

}  // namespace

FrameTimes drawScene(const char* name, const char* picture) {
  const char* chosen = std::getenv("BENCH_FONT");
  const std::filesystem::path font = chosen ? chosen : shippedRoot() / "res/FZPangWa-M18S.ttf";
  Files files(std::filesystem::temp_directory_path());
  files.addSearchPath(font.parent_path());
  const SystemClock clock;
  Window window({.title = "Benchmark", .visible = false});
  window.renderer().setGround(ground);
  Engine engine(files, clock);
  const auto scene = std::make_shared<Scene>();
  engine.scenes.run(scene);

  const std::string_view wanted = name;
  const std::string text = font.filename();
  const Mover move = wanted == "S1"   ? sprites(*scene)
                     : wanted == "S2" ? mixed(*scene)
                     : wanted == "S3" ? labels(*scene, text)
                     : wanted == "S4" ? list(*scene, text)
                     : wanted == "S5" ? tree(*scene)
                                      : throw std::runtime_error("there are the scenes S1 to S5");
  const char* fewer = std::getenv("BENCH_FRAMES");
  const int frames = fewer ? std::max(1, std::atoi(fewer)) : 330;
  const int first = std::min(30, frames - 1);
  std::vector<double> times;
  double processor = 0;
  for (int frame = 0; frame < frames; ++frame) {
    const double start = clockTime(CLOCK_MONOTONIC), used = clockTime(CLOCK_PROCESS_CPUTIME_ID);
    move(frame);
    window.draw(engine);
    glFinish();
    if (frame >= first) {
      processor += clockTime(CLOCK_PROCESS_CPUTIME_ID) - used;
      times.push_back(clockTime(CLOCK_MONOTONIC) - start);
    }
    if (picture && frame == frames - 1) writePicture(window.renderer().readBack(), picture);
    window.show();
  }
  std::sort(times.begin(), times.end());
  return {times[times.size() / 2], times[(times.size() * 95 + 99) / 100 - 1],
          processor / static_cast<double>(times.size())};
}

namespace {
const Figure spritesFigure("drawing: 2,000 sprites", 33, [] { return drawScene("S1").median; });
const Figure mixedFigure("drawing: 600 mixed pictures", 33, [] { return drawScene("S2").median; });
const Figure labelsFigure("drawing: 300 labels, 30 new", 33, [] { return drawScene("S3").median; });
const Figure listFigure("drawing: a clipped list", 33, [] { return drawScene("S4").median; });
const Figure treeFigure("drawing: a tree of 5,000", 33, [] { return drawScene("S5").median; });
}  // namespace

}  // namespace benchmark
