/*
 * Draws whole or cut pictures, stretched pictures and straight strokes as nodes. A sprite hands
 * its frame to the painter, and cut narrows that frame against a kept copy of the whole. A
 * nine-slice divides picture and box at two cuts along each axis and paints up to nine pieces. A
 * line is a white box, turned to lie between its points and coloured by the tint.
 */
#include "engine/scene/Sprite.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/Engine.h"
#include "engine/graphics/Painter.h"

namespace engine {

Sprite::Sprite() { setAnchor({0.5F, 0.5F}); }
Sprite::Sprite(std::string_view picture) : Sprite() { setPicture(picture); }
Sprite::Sprite(Frame frame) : Sprite() { setFrame(std::move(frame)); }

void Sprite::setPicture(std::string_view name) { setFrame(Engine::current().pictures.find(name)); }

void Sprite::setFrame(Frame frame) {
  // A new picture ends an earlier cut.
  whole_.reset();
  frame_ = std::move(frame);
  setSize(frame_.size);
}

void Sprite::cut(const Rect& part) {
  // Kept at the first cut only, so that later parts are measured from the full picture and not
  // from the part shown.
  if (!whole_) whole_ = std::make_unique<const Frame>(frame_);
  const Frame& whole = *whole_;
  // The part in the texture, where the full picture begins further out than what is kept of it.
  const Rect wanted{whole.area.x - whole.trim.x + part.x,
                    whole.area.y + whole.area.height + whole.trim.y - whole.size.height + part.y,
                    part.width, part.height};
  // With a kept area from x 40 to 70 and a trim of 5, a part at x 0 of width 20 wants 35 to 55;
  // the area becomes 40 to 55 and the trim stays 5.
  frame_.area = intersect(whole.area, wanted);
  frame_.trim = {frame_.area.x - wanted.x, wanted.top() - frame_.area.top()};
  frame_.size = {part.width, part.height};
  setSize(frame_.size);
}

void Sprite::draw(Painter& painter) { painter.picture(frame_, style_); }

// --- NineSlice

NineSlice::NineSlice(std::string_view picture, Size size, Rect caps) : caps_(caps) {
  setAnchor({0.5F, 0.5F});
  setPicture(picture);
  // One positive side is enough for the given size to be used; otherwise the picture's own
  // applies, which is why the picture is set first.
  setSize(size.width > 0 || size.height > 0 ? size : frame_.size);
}

void NineSlice::setPicture(std::string_view name) {
  frame_ = Engine::current().pictures.find(name);
}

void NineSlice::draw(Painter& painter) {
  if (!frame_ || size().width <= 0 || size().height <= 0) return;
  const Rect all = frame_.area;
  const Rect caps =
      caps_.empty() ? Rect{all.width / 3, all.height / 3, all.width / 3, all.height / 3} : caps_;
  // Cut positions along one side: in the picture, and on the screen, where the caps keep their size
  // while they fit.
  const auto cuts = [](float picture, float from, float length, float wanted) {
    const float end = picture - from - length;
    // For a picture of 30 with cuts at 10 and 20, a wanted 100 gives 0, 10, 90, 100. A wanted 10
    // halves the caps to 0, 5, 5, 10, and the empty middle is skipped below. The inner max avoids
    // a division by zero without caps.
    const float shrink = std::min(1.F, wanted / std::max(1.F, from + end));
    return std::pair{std::array{0.F, from, from + length, picture},
                     std::array{0.F, from * shrink, wanted - end * shrink, wanted}};
  };
  const auto [fromX, toX] = cuts(all.width, caps.x, caps.width, size().width);
  const auto [fromY, toY] = cuts(all.height, caps.y, caps.height, size().height);  // from the top
  for (int row = 0; row < 3; ++row) {
    for (int column = 0; column < 3; ++column) {
      // Rows count from the top while the node's y grows upwards, hence the subtraction from the
      // height.
      const Rect place{toX[column], size().height - toY[row + 1], toX[column + 1] - toX[column],
                       toY[row + 1] - toY[row]};
      const Rect area{all.x + fromX[column], all.y + fromY[row], fromX[column + 1] - fromX[column],
                      fromY[row + 1] - fromY[row]};
      if (!place.empty() && !area.empty()) painter.picture(frame_, place, area);
    }
  }
}

// --- Line

Line::Line(Vec2 from, Vec2 to, float thickness, Color color) : thickness_(thickness) {
  setColor(color);
  setOpacity(color.a);
  set(from, to);
}

void Line::set(Vec2 from, Vec2 to) {
  const Vec2 way = to - from;
  // From (0, 0) to (3, 4) the box is 5 long; anchored at the middle of its left edge, it turns
  // about the starting point.
  setSize({std::hypot(way.x, way.y), thickness_});
  setAnchor({0, 0.5F});
  setPosition(from);
  setRotation(turnBetween(from, to));
}

void Line::draw(Painter& painter) { painter.fill({0, 0, size().width, size().height}, white); }

}  // namespace engine
