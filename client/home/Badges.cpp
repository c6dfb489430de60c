#include "client/home/Badges.h"

namespace client {

std::shared_ptr<engine::Sprite> Badges::make(Badge badge) {
  auto mark = std::make_shared<engine::Sprite>("UICommon/have_new_tips.png");
  mark->setVisible(false);
  marks_[badge] = mark;
  return mark;
}

void Badges::light(Badge badge, bool lit) {
  if (const auto mark = marks_[badge].lock()) mark->setVisible(lit);
}

bool Badges::isLit(Badge badge) const {
  const auto found = marks_.find(badge);
  const auto mark = found == marks_.end() ? nullptr : found->second.lock();
  return mark && mark->visible();
}

}  // namespace client
