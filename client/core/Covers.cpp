#include "client/core/Covers.h"

namespace client {
namespace {

constexpr int coverTag = 1234;
constexpr int coverZ = 999;

TouchReceiver shield() { return {.role = TouchRole::shields, .everywhere = true}; }

}  // namespace

std::shared_ptr<ColorLayer> createTranslucentLayerByValue(int alpha) {
  return std::make_shared<ColorLayer>(Color{0, 0, 0, static_cast<std::uint8_t>(alpha)});
}

void swallowTouches(Node& layer) {
  layer.addChild(createTransparentLayer(), -1);
  layer.setTouch(shield());
}

void coverTouches(Node& layer) {
  auto cover = std::make_shared<Layer>();
  cover->setTag(coverTag);
  cover->setTouch(shield());
  layer.addChild(std::move(cover), coverZ);
}

void uncoverTouches(Node& layer) {
  if (const auto cover = layer.child(coverTag)) cover->remove();
}

}  // namespace client
