#include "client/home/Town.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "client/motion/Enliven.h"
#include "engine/actions/Action.h"
#include "engine/graphics/ImageFile.h"

namespace client {
namespace {

constexpr double highlightSeconds = 0.2;
constexpr float townWidth = 1200;
constexpr int craneZ = 2, cloudZ = 25;

std::string picture(const char* kind, int number) {
  return fmt::format("UIHome/{}_{}.png", kind, number);
}

// What one sees of a house or its rock. Gaps within it, as in a gate, belong to it; the air around
// it belongs to whatever stands behind.
class Outline {
 public:
  explicit Outline(Sprite& picture) : picture_(picture) {}

  // Of what carries the picture. Who just misses a floating roof means it all the same.
  bool contains(Vec2 point) {
    const Vec2 at = picture_.toParent().inverse()(point);
    return covers(at) || covers(at - Vec2{0, fingertip});
  }

 private:
  static constexpr float fingertip = 8;

  bool covers(Vec2 at) {
    const engine::Frame& frame = picture_.frame();
    if (at.x < -fingertip || at.x > frame.size.width + fingertip || at.y < 0 ||
        at.y > frame.size.height)
      return false;
    if (pixels_.empty()) pixels_ = engine::decodeImage(frame.texture->file());
    const float density = static_cast<float>(pixels_.width) / frame.size.width;
    const auto pixel = [&](float points) { return static_cast<int>(std::floor(points * density)); };
    const int row = pixel(frame.size.height - at.y);
    if (row < 0 || row >= pixels_.height) return false;
    return isPainted(row, 0, pixel(at.x + fingertip)) &&
           isPainted(row, pixel(at.x - fingertip), pixels_.width - 1);
  }
  bool isPainted(int row, int from, int to) const {
    for (int x = std::max(from, 0); x <= std::min(to, pixels_.width - 1); ++x)
      if (pixels_.data[(static_cast<std::size_t>(row) * pixels_.width + x) * 4 + 3] > 0)
        return true;
    return false;
  }

  Sprite& picture_;
  engine::Pixels pixels_;  // once somebody has touched it
};

}  // namespace

// --- HomeNode

HomeNode::HomeNode(const TownEntry& entry, int userLevel) : info(entry) {
  setPosition(entry.place);
  const auto isle = add<Sprite>(entry.picture ? picture("base", entry.picture) : entry.rock);
  if (entry.effect) enliven(*this, entry.effect, entry.effectPlace, 1);
  if (entry.picture == 0) return;
  if (userLevel < entry.level) {
    put<Sprite>({0, 80}, 0, fmt::format("UIHome/level_{}.png", entry.level));
    return;
  }
  house_ = addDoor(picture("normal", entry.picture), entry.house, 0);
  house_->setName(fmt::format("house {}", entry.picture));
  house_->touch()->inside = [house = Outline(house_->picture()), ground = Outline(*isle),
                             place = entry.house](Vec2 at) mutable {
    return house.contains(at) || ground.contains(place + at);
  };
  plate_ = addDoor("UIHome/name_bg.png", {}, 6);
  plate_->add<Sprite>(picture("name", entry.picture));
}

std::shared_ptr<GameButton> HomeNode::addDoor(const std::string& normal, Vec2 at, int z) {
  const auto holder = createUIButton({.pictures = {normal, "", ""}, .position = at});
  addChild(holder, z);
  holder->item->setScroll(Button::Axis::horizontal);
  return holder->item;
}

void HomeNode::onTap(const std::function<void()>& tap) {
  for (const auto& door : {house_, plate_}) door->onTap(tap);
}

void HomeNode::highlight(bool on) {
  const auto glow = on ? std::make_shared<Sprite>(picture("select", info.picture)) : nullptr;
  if (glow) glow->setPosition(info.house);
  setChild("glow", glow);
}

// --- Town

Town::Town(int userLevel, Badges& badges, Enter enter)
    : enter_(std::move(enter)), scroll_(add<ScrollArea>(designSize, ScrollArea::Axis::horizontal)) {
  scroll_->setContentSize({townWidth, designSize.height});
  scroll_->setBounce(false);
  scroll_->setFading(false);
  scroll_->setOffsetSilently({offset_, 0});
  scroll_->whenScrolled([this] { scrolled(); });
  drift();
  double wait = 0;
  for (const TownEntry& entry : townEntries()) build(entry, userLevel, badges, wait += 0.1);
}

void Town::build(const TownEntry& entry, int userLevel, Badges& badges, double wait) {
  const auto node = std::make_shared<HomeNode>(entry, userLevel);
  if (node->house()) {
    node->onTap([this, at = node.get()] { tapped(*at); });
    if (entry.badge != Badge::none) {
      const auto badge = badges.make(entry.badge);
      badge->setPosition({40, 80});
      node->addChild(badge, 10);
    }
  }
  if (entry.rise > 0) {
    const auto heave = [&](float by) {
      return ease(Easing::sineInOut, moveBy(entry.seconds, {0, by}));
    };
    node->run(sequence({delay(wait), forever(sequence({heave(entry.rise), heave(-entry.rise)}))}));
  }
  addChild(node, entry.depth);
  nodes_.push_back(node);
}

void Town::drift() {
  const auto crane = [this](Vec2 from, Vec2 to, double seconds) {
    const auto bird = put<Node>(from, craneZ);
    bird->setScale({to.x < from.x ? -0.5F : 0.5F, 0.5F});  // it is drawn flying to the right
    enliven(*bird, 52, {}, 0);
    bird->run(forever(sequence({place(from), engine::moveTo(seconds, to)})));
  };
  crane({820, -20}, {-20, 500}, 60);
  crane({-20, 200}, {400, 500}, 40);
  const auto cloud = [this](float height, double seconds) {
    put<Sprite>({-120, height}, cloudZ, "UIHome/cloud.png")
        ->run(forever(sequence({place({-120, height}), engine::moveTo(seconds, {920, height})})));
  };
  cloud(360, 180);
  cloud(100, 100);
}

void Town::scrollBy(float distance) { scroll_->setOffset({offset_ - distance, 0}); }

float Town::wayTo(int picture) const {
  constexpr float margin = 130;  // half a house, and some air
  const auto found = std::ranges::find_if(
      nodes_, [picture](const auto& node) { return node->info.picture == picture; });
  if (found == nodes_.end()) return 0;
  const float x = (*found)->position().x;
  return (x - std::clamp(x, margin, designSize.width - margin)) / (*found)->info.parallax;
}

void Town::scrolled() {
  const float by = scroll_->offset().x - offset_;
  offset_ = scroll_->offset().x;
  for (const auto& node : nodes_)
    node->setPosition(node->position() + Vec2{by * node->info.parallax, 0});
}

void Town::tapped(HomeNode& node) {
  const int depth = node.info.depth;
  if (tapDepth_ > depth) return;
  tapDepth_ = depth;
  node.highlight(true);
  // The tap counts even when the screen closes meanwhile.
  Engine::current()
      .timers
      .after(highlightSeconds,
             [this, town = shared_from_this(), &node] {
               tapDepth_ = -1;
               node.highlight(false);
               enter_(node.info.opens, node.info.badge);
             })
      .letGo();
}

}  // namespace client
