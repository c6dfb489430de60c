#pragma once

#include <memory>

#include "client/core/Engine.h"
#include "engine/scene/Sprite.h"

namespace client {

// An effect of the screens as a clip that can be played from any frame, over and over, and stopped.
// Frames count from 1.
class SequenceFramePlayer : public Node {
 public:
  enum class State { play, stop };
  explicit SequenceFramePlayer(int uiEffectId);

  void play(int frame = 1);
  void stop(int frame = 0);  // and shows that frame, or nothing
  State getState() const { return state_; }
  void dispose();

 private:
  int frameCount() const { return static_cast<int>(frames_->frames.size()); }
  void show(int frame);

  std::shared_ptr<const engine::FrameAnimation> frames_;
  std::shared_ptr<Sprite> shown_;
  State state_ = State::stop;
  int current_ = 0;
  Timer timer_;
};

}  // namespace client
