#pragma once

#include "client/core/Engine.h"
#include "client/tables/Ids.h"
#include "engine/scene/Layers.h"

namespace client {

// The celebration of a chapter that has just been passed. It lies over everything and takes all
// touches; once the banner with the stars has come down, the first one ends it.
class ChapterPassed : public Layer {
 public:
  explicit ChapterPassed(ChapterId chapter);

 private:
  void addBanner();
  void end();

  ChapterId chapter_;
  bool arrived_ = false;
};

}  // namespace client
