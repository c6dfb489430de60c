#pragma once

#include "engine/scene/Sprite.h"

namespace engine {

// A picture that is shown up to a percentage, from the left or around its middle. The newest change
// wins: a run, or a value set directly, ends the run before it. Percentages are clamped; what is no
// number counts as 0.
class ProgressBar : public Node {
 public:
  enum class Kind { fromLeft, radial };

  explicit ProgressBar(std::string_view picture, Kind kind = Kind::fromLeft);

  void setPicture(std::string_view name);
  float percent() const { return percent_; }
  void setPercent(float percent);

  // For the action `progress`: a run takes the bar, and shows its values until someone else does.
  int take() { return ++owner_; }
  void setPercent(float percent, int owner);

 protected:
  void draw(Painter& painter) override;

 private:
  Frame frame_;
  Kind kind_;
  float percent_ = 0;
  int owner_ = 0;
};

}  // namespace engine
