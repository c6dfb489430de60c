#include "client/components/HeroStrip.h"

#include <algorithm>

namespace client {

WireId showStrip(UIPanel& panel, std::vector<HeroRecord> heroes, const WireId& marked,
                 const HeroStrip& strip) {
  const auto held = std::make_shared<const std::vector<HeroRecord>>(std::move(heroes));
  const auto hero = [held](int index) -> const HeroRecord& {
    return held->at(static_cast<std::size_t>(index) - 1);
  };
  const auto view = std::make_shared<StripScrollView>(
      strip.look, [hero, show = strip.show](Node& cell, int index) { show(cell, hero(index)); },
      [hero, chosen = strip.chosen](Node&, int index) { chosen(hero(index).userHeroId); });
  view->setPosition(strip.place);
  panel.setChild("strip", view, 5);

  const auto found = std::ranges::find(*held, marked, &HeroRecord::userHeroId);
  const int index = found == held->end() ? 1 : static_cast<int>(found - held->begin()) + 1;
  view->initScrollView(static_cast<int>(held->size()), index);
  return held->empty() ? WireId() : hero(index).userHeroId;
}

}  // namespace client
