#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Lifetime.h"

namespace engine {

struct SkeletonData;

// Brings figures into memory before they are shown, one after the other, while the game goes on. It
// holds them until it is told to let go, or ends.
//
//   loader.load({"drawable/hero_bone/1010.ExportJson"}, [] { beginFight(); });
class SkeletonLoader {
 public:
  // `done` comes once all are there or have failed; inside the call when there is nothing to load.
  // A new list takes the place of one that is under way, whose `done` never comes.
  void load(const std::vector<std::string>& files, std::function<void()> done);
  void letGo() { held_.clear(); }

 private:
  void next();

  std::deque<std::string> files_, pictures_;  // still to come; those of one figure
  std::vector<std::shared_ptr<const SkeletonData>> held_;
  std::function<void()> done_;
  Lifetime present_;  // of the list that is under way
};

}  // namespace engine
