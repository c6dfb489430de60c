#include "client/layer/Controls.h"

#include "client/components/ScrollGridView.h"
#include "engine/base/Text.h"
#include "engine/input/TouchDispatcher.h"

namespace client {
namespace {

constexpr Rect screen{0, 0, designSize.width, designSize.height};

// Elements of a layout are known to their panel alone.
std::shared_ptr<Node> namedOn(const Node& node, const std::string& name) {
  const auto* panel = dynamic_cast<const UIPanel*>(&node);
  const auto element = panel ? panel->has(name) : nullptr;
  return element ? element : node.child(name);
}

std::shared_ptr<Node> below(const Node& node, const std::string& name) {
  if (const auto child = namedOn(node, name)) return child;
  for (const auto& child : node.children())
    if (const auto found = below(*child, name)) return found;
  return nullptr;
}

bool isButton(const Node& control) {
  return dynamic_cast<const MenuItemSprite*>(&control) || dynamic_cast<const Button*>(&control);
}

}  // namespace

std::shared_ptr<Node> controlOf(const View& view, std::string_view path) {
  std::shared_ptr<Node> found = view.getPanel();
  for (const std::string& name : engine::text::split(path, "/")) {
    if (!found) return nullptr;
    found = below(*found, name);
  }
  return found;
}

// Buttons lie around their place.
Vec2 middleOf(const Node& control) {
  if (isButton(control)) return control.toScreen()({0, 0});
  if (dynamic_cast<const ScrollItem*>(&control)) return control.toScreen()(control.middle());
  const Rect box = control.screenBounds();
  return {box.x + box.width / 2, box.y + box.height / 2};
}

// Cells may be larger than what they show.
Rect frameOf(const Node& control) {
  const Size size = control.size();
  if (dynamic_cast<const ScrollItem*>(&control)) {
    Rect shown;
    for (const auto& child : control.children())
      if (child->visible()) shown = unite(shown, child->screenBounds());
    return intersect(control.toScreen().around({0, 0, size.width, size.height}), shown);
  }
  if (isButton(control))
    return control.toScreen().around({-size.width / 2, -size.height / 2, size.width, size.height});
  return control.screenBounds();
}

Reach reachOf(const Node& control, Vec2 at, const Node* above) {
  if (!control.visibleOnScreen()) return Reach::hidden;
  const auto* button = dynamic_cast<const MenuItemSprite*>(&control);
  const engine::TouchReceiver* own = button ? button->item->touch() : control.touch();
  if (own && !own->enabled) return Reach::switchedOff;
  if (!screen.contains(at)) return Reach::besideScreen;
  const auto scene = Engine::current().scenes.running();
  for (const auto& taker : engine::TouchDispatcher::under(*scene, at)) {
    if (above && (taker.get() == above || taker->isBelow(*above))) continue;
    const engine::TouchReceiver& touch = *taker->touch();
    if (touch.role == TouchRole::observes) continue;
    const bool its = taker.get() == &control || taker->isBelow(control) ||
                     (control.isBelow(*taker) && !touch.everywhere);
    if (its && touch.role == TouchRole::takes) return Reach::reaches;
    if (touch.role == TouchRole::shields || touch.swallows) return Reach::covered;
  }
  return Reach::deaf;
}

}  // namespace client
