#include "client/core/Motions.h"

#include "client/components/ScrollGridView.h"
#include "client/core/UIPanel.h"

namespace client {

void popIn(Node& panel, std::function<void()> done) {
  panel.setScale(0);
  panel.run(sequence({ease(Easing::backOut, scaleTo(0.2, 1)), call(std::move(done))}));
}

void listEntrance(UIPanel& panel, std::string_view /*kind*/) {
  const auto list = panel.scroll_view();
  if (!list) return;
  constexpr float away = 770;
  double wait = 0;
  for (const auto& cell : list->getItemList()) {
    // The slide lies on top of the cell's place, so a list that moves meanwhile loses nothing.
    const auto shift = std::make_shared<float>(0.F);
    cell->run(sequence(
        {delay(0), ease(Easing::sineOut, over(0.25 + wait, [shift, wait](Node& node, float share) {
                          const auto total = static_cast<float>(0.25 + wait);
                          const float own =
                              std::max(0.F, (share * total - static_cast<float>(wait)) / 0.25F);
                          const float now = share >= 1 ? 0 : away * (1 - std::min(1.F, own));
                          node.setPosition(node.position() + Vec2{now - *shift, 0});
                          *shift = now;
                        }))}));
    wait += 0.04;
  }
}

Action sideSlide(double delaySeconds, Vec2 past, Vec2 to) {
  return sequence({delay(delaySeconds), ease(Easing::sineInOut, moveTo(0.12, past)),
                   ease(Easing::sineInOut, moveTo(0.08, to))});
}

Action sideReturn(Vec2 by) {
  return sequence(
      {ease(Easing::sineInOut, moveBy(0.08, by)), ease(Easing::sineInOut, moveTo(0.12, {0, 0}))});
}

}  // namespace client
