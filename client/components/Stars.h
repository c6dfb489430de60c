#pragma once

#include "client/core/Engine.h"

// Rows of stars, and texts that run from top to bottom.
namespace client {

enum class StarKind { icon, row, card };
// Grey below four stars, gold from four on; heroes above all others have their own.
std::string starPicture(StarKind kind, int stars, bool isSuper = false);

// Stars side by side, the row's middle on the node.
class StarListUI : public Node {
 public:
  struct Look {
    StarKind kind = StarKind::row;
    float scale = 22.F / 32;
    float interval = 2;  // below 0 they overlap
  };
  StarListUI(int stars, bool isSuper, const Look& look);
  StarListUI(int stars, bool isSuper) : StarListUI(stars, isSuper, Look{}) {}
};

// One sign below the other, downwards from the node; seven and more in two columns.
class VerticalText : public Node {
 public:
  void setString(std::string_view text, float fontSize = 20, Color color = {251, 251, 252});
  Size size() const override { return size_; }

 protected:
  Rect ownBounds() const override { return {}; }

 private:
  Size size_;
};

}  // namespace client
