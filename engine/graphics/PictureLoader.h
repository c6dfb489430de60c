#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/base/Lifetime.h"
#include "engine/graphics/Pictures.h"
#include "engine/scene/Timers.h"

namespace engine {

// Brings pictures to the driver before they are shown, a few in each tick, while the game goes on.
// It holds them until it is told to let go, or ends.
//
//   loader.load({PictureLoader::picture("town.png"), PictureLoader::font("digits.fnt")}, open);
class PictureLoader {
 public:
  // Pictures that belong together, and what else is to be held with them.
  struct Held {
    std::vector<Frame> pictures;
    std::shared_ptr<const void> whole;
  };
  // Looks them up when their turn has come: that alone reads the heads of their files.
  using Find = std::function<Held()>;
  static Find picture(std::string_view name);
  static Find font(std::string_view name);

  // `done` comes once all are there or have failed; inside the call when there is nothing to load.
  // Then what was held before goes. A new list takes the place of one that is under way, whose
  // `done` never comes.
  void load(std::vector<Find> wanted, std::function<void()> done);
  void letGo();  // also of what is still being read: that `done` never comes either

 private:
  void step();

  std::deque<Find> wanted_;
  std::deque<std::shared_ptr<const Texture>> found_;  // still to be read
  std::vector<Held> held_, before_;
  int reading_ = 0;
  std::function<void()> done_;
  Timer ticker_;
  Lifetime present_;  // of the list that is under way
};

}  // namespace engine
