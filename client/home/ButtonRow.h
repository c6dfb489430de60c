#pragma once

#include <functional>
#include <vector>

#include "client/core/Engine.h"
#include "client/home/Badges.h"

namespace client {

// A row of round buttons with their badges. What is still closed says when it opens.
class ButtonRow : public Node {
 public:
  static constexpr float pitch = 66;
  using Enter = std::function<void(const Notice&, Badge)>;
  // The first one lies at the row's place, the next one step further.
  ButtonRow(const std::vector<BarEntry>& entries, Vec2 step, int userLevel, Badges& badges,
            const Enter& enter);
};

// Two rows that slide out of the lower right corner, one upwards, one to the left.
class CornerBars : public Node {
 public:
  CornerBars(int userLevel, Badges& badges, const ButtonRow::Enter& enter);

  bool areOut() const { return out_; }
  void slide(bool out);

 private:
  std::shared_ptr<Node> up_, left_;
  bool out_ = false;
};

}  // namespace client
