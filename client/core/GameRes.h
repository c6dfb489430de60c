#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "client/core/Engine.h"
#include "engine/scene/Sprite.h"

namespace client {

// The large pictures that every wave of a fight shows again. They are made once for a fight, lent to
// its screens, and let go at its end.
class GameRes {
 public:
  void initFightUI();
  // Taken off wherever it was, and fully visible. Null outside of fights, and for other pictures.
  std::shared_ptr<Sprite> getFightUI(std::string_view picture) const;
  void disposeFightUI();

 private:
  std::map<std::string, std::shared_ptr<Sprite>, std::less<>> UIList_;
};

}  // namespace client
