#pragma once

#include <optional>

#include "client/events/GuideEvents.h"
#include "client/layer/View.h"

namespace client {

// The screen through which the guide speaks: it lies over all others and dims them, but for a hole
// around the one control that the player is to tap. The hole belongs to the control, not to a
// place: it opens when the control has come, rests, and nothing lies over it, and it follows it
// from then on. The overlay takes every touch itself; what a tap leads to is for whoever shows it.
class GuideOverlay : public View {
 public:
  GuideOverlay();
  void update(const GuideLayerRecord& record);

 protected:
  void initUI() override;

 private:
  struct Found {
    std::shared_ptr<Node> control;  // the first one
    Rect frame;                     // around all
  };
  enum class Sight { clear, covered, gone };
  void look();
  Sight search(Found& found) const;
  void show(const Found& found);
  void follow(const Found& found);
  void clear();
  void giveUp();
  void answer(Node* tapped);
  bool touched(Vec2 at);
  void pointOut(Vec2 from);

  GuideLayerRecord record_;
  std::optional<Rect> hole_;
  std::weak_ptr<Node> control_;
  Vec2 before_;         // where the control was a tick ago
  double waited_ = 0;   // for it
  bool shown_ = false;  // the player sees what the record holds
};

}  // namespace client
