#include "client/home/ButtonRow.h"

#include <fmt/format.h>

#include "client/components/GameButton.h"
#include "client/components/Toast.h"
#include "engine/actions/Action.h"
#include "engine/scene/Clip.h"

namespace client {
namespace {

float lengthOf(const std::vector<BarEntry>& entries) {
  return ButtonRow::pitch * static_cast<float>(entries.size());
}

// Where the two rows lie when they are in: behind the edge of their windows.
Vec2 upHidden() { return {0, -lengthOf(upButtons())}; }
Vec2 leftHidden() { return {lengthOf(leftButtons()), 0}; }

}  // namespace

ButtonRow::ButtonRow(const std::vector<BarEntry>& entries, Vec2 step, int userLevel, Badges& badges,
                     const Enter& enter) {
  Vec2 at;
  for (const BarEntry& entry : entries) {
    const bool isOpen = userLevel >= entry.level;
    const std::string suffix = isOpen || entry.sameWhenLocked ? "" : "_dis";
    const auto button = createButton({fmt::format("UIHome/{}{}.png", entry.picture, suffix)}, "",
                                     {}, [&entry, isOpen, enter] {
                                       if (!isOpen)
                                         return Tips(fmt::format("{}级开放", entry.level));
                                       enter(entry.opens, entry.badge);
                                     });
    button->setName(entry.picture);
    button->setPosition(at);
    addChild(button);
    if (entry.badge != Badge::none) {
      const auto badge = badges.make(entry.badge);
      badge->setPosition(at + Vec2{15, 15});
      addChild(badge, 1);
    }
    at += step;
  }
}

CornerBars::CornerBars(int userLevel, Badges& badges, const ButtonRow::Enter& enter) {
  const auto window = [this](const Rect& place) {
    const auto clip = put<ClipRect>({place.x, place.y}, 0, Rect{0, 0, place.width, place.height});
    return clip->add<Node>();
  };
  const float up = lengthOf(upButtons()), left = lengthOf(leftButtons());
  up_ = window({720, 70, 70, up});
  left_ = window({720 - left, 0, left, 70});
  up_->put<ButtonRow>({35, 30}, 0, upButtons(), Vec2{0, ButtonRow::pitch}, userLevel, badges,
                      enter);
  left_->put<ButtonRow>({30, 35}, 0, leftButtons(), Vec2{ButtonRow::pitch, 0}, userLevel, badges,
                        enter);
  up_->setPosition(upHidden());
  left_->setPosition(leftHidden());
}

void CornerBars::slide(bool out) {
  out_ = out;
  // To places, not by distances: a tap in the midst of a slide leaves nothing shifted.
  const auto slideTo = [](Node& row, Vec2 place) {
    row.stopActions();
    row.run(ease(Easing::sineOut, engine::moveTo(0.2, place)));
  };
  slideTo(*up_, out ? Vec2{} : upHidden());
  slideTo(*left_, out ? Vec2{} : leftHidden());
}

}  // namespace client
