#include "client/spare/SequenceFramePlayer.h"

#include <algorithm>

#include "client/motion/ActionSprite.h"
#include "client/tables/StaticData.h"
#include "engine/base/Log.h"

namespace client {
namespace {
constexpr double frameSeconds = 0.04;
}

SequenceFramePlayer::SequenceFramePlayer(int uiEffectId) : shown_(add<Sprite>()) {
  const auto* row = StaticDataManager::tables().uiEffects.find(uiEffectId);
  frames_ = createAndCacheAnimation(uiEffectId, row ? row->frame_count : 0, EffectTable::ui);
  if (frames_->frames.empty()) log::error("the effect {} of the screens has no frames", uiEffectId);
}

void SequenceFramePlayer::play(int frame) {
  if (frames_->frames.empty()) return;
  state_ = State::play;
  current_ = std::clamp(frame, 1, frameCount());
  if (timer_.running()) return;
  timer_ = Engine::current().timers.every(frameSeconds, [this](double) {
    if (state_ == State::stop) return;
    if (current_ > frameCount()) current_ = 1;
    show(current_++);
  });
}

void SequenceFramePlayer::stop(int frame) {
  state_ = State::stop;
  shown_->setVisible(false);
  if (frame != 0 && !frames_->frames.empty()) show(std::clamp(frame, 1, frameCount()));
}

void SequenceFramePlayer::show(int frame) {
  if (!shown_->parent()) addChild(shown_);
  shown_->setFrame(frames_->frames[static_cast<std::size_t>(frame) - 1]);
  shown_->setVisible(true);
}

void SequenceFramePlayer::dispose() {
  stop();
  timer_.stop();
  removeChildren();
  current_ = 0;
}

}  // namespace client
