#pragma once

#include <functional>
#include <set>
#include <string>

#include "client/fight/FightReport.h"
#include "engine/skeleton/SkeletonLoader.h"

namespace client {

// All that a wave shows, at hand before it begins: no blow waits for a picture, a font or a sound.
// What the next wave shows too is kept for it; the rest goes when the next one is there.
class FightPictures {
 public:
  // What every fight on that ground shows from the first on.
  void loadGround(int background, std::function<void()> done);
  // What this one shows, and the pictures of whoever speaks around it.
  void load(const std::shared_ptr<const FightReport>& report, const std::set<std::string>& speakers,
            std::function<void()> done);
  void letGo();

 private:
  void loadEffects(const std::shared_ptr<const FightReport>& report,
                   const std::set<std::string>& speakers, std::function<void()> done);

  engine::PictureLoader ground_;
  engine::SkeletonLoader figures_;
  engine::PictureLoader others_;
  std::set<int> effects_;
};

}  // namespace client
