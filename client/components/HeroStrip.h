#pragma once

#include <functional>
#include <vector>

#include "client/components/Pagers.h"
#include "client/components/UIPanel.h"
#include "client/store/Heroes.h"

namespace client {

// Heroes in a strip that scrolls, one of whom the player chooses.
struct HeroStrip {
  Vec2 place;
  StripScrollView::Look look;
  std::function<void(Node& cell, const HeroRecord&)> show;
  std::function<void(const WireId& hero)> chosen;  // by a tap
};

// In place of the strip that the screen had. Marks that hero, or the first when he is not among
// them, and returns whom it marks.
WireId showStrip(UIPanel& panel, std::vector<HeroRecord> heroes, const WireId& marked,
                 const HeroStrip& strip);

}  // namespace client
