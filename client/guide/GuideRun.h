#pragma once

#include "client/events/GuideEvents.h"
#include "client/guide/GuideSteps.h"

namespace client {

// Leads the player through one step of the tutorial at a time. While one runs, no other begins;
// what he does not get to see does not count as taught. A step ends by itself when something was
// refused, when its next control does not come, or when the overlay is gone; the one that follows
// it begins all the same.
class GuideRun {
 public:
  GuideRun();
  void ask(const AskGuide& wanted);

 private:
  bool isRunning() const;
  bool begin(int id);
  void show();
  void tapped(const engine::Node* control);
  void giveUp();
  void end();
  void record() const;

  const GuideStep* step_ = nullptr;
  std::size_t stage_ = 0;
  GuideChoice choice_;
  bool begins_ = false;
};

}  // namespace client
