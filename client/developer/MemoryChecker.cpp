#include "client/developer/MemoryChecker.h"

#include <fmt/format.h>
#include <malloc.h>

#include <cmath>

#include "engine/scene/Layers.h"

namespace client {

std::string MemoryChecker::sizeText(double kilobytes) {
  const double whole = std::ceil(kilobytes);
  return whole > 1024 ? fmt::format("{:.0f}k({:.2f}M)", whole, whole / 1024)
                      : fmt::format("{:.0f}k", whole);
}

void MemoryChecker::show(Scene& scene) {
  const auto layer = std::make_shared<ColorLayer>(Color{0, 0, 0, 0}, Size{300, 50});
  layer->setPosition({140, 10});
  scene.addChild(layer, 1024);
  label_ = layer->put<StrokeLabel>(
      {10, 20}, 0, "内存",
      TextOptions{.size = 14, .color = Color{0, 222, 0}, .align = Align::left});
  timer_ = Engine::current().timers.every(0.1, [this](double) { refresh(); });
}

void MemoryChecker::refresh() {
  const auto held = static_cast<double>(mallinfo2().uordblks);
  const auto pictures = Engine::current().pictures.usage();
  label_->setText(fmt::format("内存：{}\n缓存图片{}张 内存占{}", sizeText(held / 1024),
                              pictures.textures,
                              sizeText(static_cast<double>(pictures.bytes) / 1024)));
}

}  // namespace client
