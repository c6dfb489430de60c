#pragma once

#include "client/components/Tabs.h"

namespace client {

// A button to something that opens with the player's level. Before that it is grey and says when.
class GatedButton : public VarButton {
 public:
  struct Look {
    std::string open, locked;  // its two pictures
    std::string words;         // lies on both
  };
  GatedButton(const Look& look, int level, std::function<void()> go);

  void forbid();  // grey and silent, whatever the level
};

}  // namespace client
