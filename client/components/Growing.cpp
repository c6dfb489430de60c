#include "client/components/Growing.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/StrokeLabel.h"
#include "client/core/Covers.h"
#include "client/core/Readable.h"
#include "client/motion/ActionSprite.h"

namespace client {

WireId neighbour(const std::vector<WireId>& list, const WireId& shown, Turn turn) {
  if (list.empty()) return {};
  const auto found = std::ranges::find(list, shown);
  if (turn == Turn::right)
    return found == list.end() || found + 1 == list.end() ? list.front() : *(found + 1);
  return found == list.end() || found == list.begin() ? list.back() : *(found - 1);
}

void slideIn(Node& picture, Turn turn) {
  if (turn == Turn::none) return;
  const bool left = turn == Turn::left;
  picture.setPosition(picture.position() + Vec2{left ? 50.F : -50.F, 0});
  picture.run(motion(left ? "UI_HeroLeftTab_Action" : "UI_HeroRightTab_Action"));
}

void floatGain(UIPanel& panel, const std::string& text, std::int64_t gain, const GainLook& look) {
  if (gain == 0 && !look.evenNone) return;
  const auto label = panel.put<StrokeLabel>(panel.node(text).position() + Vec2{100, 0}, 50,
                                            fmt::format("{:+}", gain),
                                            TextOptions{.size = 18, .color = look.color});
  label->run(sequence({motion("UI_PowerWord_Action"), engine::removeSelf()}));
}

void playBurst(UIPanel& panel, const Burst& burst, std::function<void()> then) {
  ActionSprite light(burst.effect, EffectTable::ui);
  light.getSprite()->setPosition(burst.at);
  light.getSprite()->setScale(burst.scale);
  panel.setChild("burst", light.getSprite(), 60);
  if (burst.covers) coverTouches(*light.getSprite());  // it falls with the light
  light.setOnFinishedCallback(panel.bind([&panel, then = std::move(then)] {
    panel.setChild("burst", nullptr);
    if (then) then();
  }));
  light.run();
}

std::shared_ptr<Node> heldOfNeeded(std::int64_t held, std::int64_t needed) {
  constexpr Color enough{40, 120, 50}, tooFew{184, 40, 28};
  return createStrokeLabel(
      fmt::format("{}/{}", shortCount(held), shortCount(needed)),
      {.size = 15, .color = held >= needed ? enough : tooFew, .align = Align::center});
}

void endVisit(FromDailyTask task) {
  if (DataManager::getFromId() == task) DataManager::saveFromId(FromDailyTask::none);
}

}  // namespace client
