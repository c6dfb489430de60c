#pragma once

#include <map>
#include <memory>

#include "client/home/HomeTables.h"
#include "engine/scene/Sprite.h"

namespace client {

// The red marks of the home screen, wherever they lie: each says that something new waits behind
// its entry.
class Badges {
 public:
  // The mark itself, dark at first; whoever asks puts it in its place.
  std::shared_ptr<engine::Sprite> make(Badge badge);
  void light(Badge badge, bool lit);
  bool isLit(Badge badge) const;

 private:
  std::map<Badge, std::weak_ptr<engine::Sprite>> marks_;  // they end with their screen
};

}  // namespace client
