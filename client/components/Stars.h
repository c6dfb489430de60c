#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "client/core/Engine.h"
#include "engine/scene/Sprite.h"

// Rows of stars: what a hero or a thing is worth.
namespace client {

enum class StarKind { icon, row, card };
// Grey below four stars, gold from four on; heroes above all others have their own.
std::string starPicture(StarKind kind, int stars, bool isSuper = false);

// Puts a row of stars on a widget, its middle on the given place; the pitch is a share of a star's
// width.
struct StarRow {
  StarKind kind = StarKind::icon;
  float pitch = 1;
  float scale = 1;
};
void addStars(Node& on, int stars, const StarRow& look, Vec2 middle, int depth);

// A hero's stars in lists and under his name. The row begins at the node, or has its middle there.
class StarListUI : public Node {
 public:
  static constexpr float usualScale = 22.F / 32;
  explicit StarListUI(int stars = 1, float scale = usualScale, float interval = 2,
                      bool isSuper = false);

  void initUI(int stars, bool isSuper = false);
  void align(Align align);  // left or center
  float getStarScale() const { return scale_; }
  void clear();

 private:
  void place();

  std::vector<std::shared_ptr<Sprite>> stars_;
  float scale_, interval_;  // below 0 the stars overlap
  Align align_ = Align::left;
};

}  // namespace client
