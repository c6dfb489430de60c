#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/graphics/PictureLoader.h"

namespace engine {

// Brings figures into memory before they are shown, while the game goes on. It holds them until it
// is told to let go, or ends.
//
//   loader.load({"drawable/hero_bone/1010.ExportJson"}, [] { beginFight(); });
class SkeletonLoader {
 public:
  // As `PictureLoader::load`.
  void load(const std::vector<std::string>& files, std::function<void()> done);
  void letGo() { pictures_.letGo(); }

 private:
  PictureLoader pictures_;
};

}  // namespace engine
