#include "client/components/Choices.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/PicturesAndTexts.h"
#include "engine/actions/Action.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

constexpr double slideSeconds = 0.2;

std::vector<std::shared_ptr<Sprite>> makeButtons(Node& on, const ChoiceLook& look) {
  std::vector<std::shared_ptr<Sprite>> buttons;
  for (std::size_t i = 0; i < static_cast<std::size_t>(std::max(0, look.num)); ++i) {
    const auto button = on.add<Sprite>(look.normal);
    button->setName(fmt::format("choice {}", i + 1));
    if (i < look.txt.size())
      button->add<Sprite>(look.txt[i])
          ->setPosition({button->size().width / 2 - look.txtOffset, button->size().height / 2});
    buttons.push_back(button);
  }
  return buttons;
}

float heightOf(const ChoiceLook& list) { return list.offset * static_cast<float>(list.num); }

void mark(Sprite& button, const ChoiceLook& look, bool chosen) {
  button.setPicture(chosen ? look.select : look.normal);
}

}  // namespace

// --- SingleButton

SingleButton::SingleButton(const ChoiceWindow& window, const ChoiceLook& look,
                           std::function<void(int)> onChosen)
    : ScrollArea(window.view, window.vertical ? Axis::vertical : Axis::horizontal),
      look_(look),
      chosen_(std::move(onChosen)) {
  buttons_ = makeButtons(content(), look);
  Vec2 at = window.start;
  for (auto button = buttons_.rbegin(); button != buttons_.rend(); ++button) {
    (*button)->setPosition(at);
    at += window.vertical ? Vec2{0, look.offset} : Vec2{look.offset, 0};
  }
  const float length = look.offset * static_cast<float>(buttons_.size());
  setContentSize(window.vertical ? Size{window.view.width, length}
                                 : Size{length, window.view.height});
  setOffset(window.vertical ? Vec2{0, window.view.height - length}
                            : Vec2{window.view.width - length, 0});
  whenTapped([this](const Touch& touch) {
    for (std::size_t i = 0; i < buttons_.size(); ++i) {
      const int tapped = static_cast<int>(i) + 1;
      if (!isClickSpriteToScreen(*buttons_[i], touch.at)) continue;
      if (tapped == index_) return;
      selectSet(tapped);
      if (const auto chosen = chosen_) chosen(tapped);
      return;
    }
  });
  selectSet(1);
  if (chosen_) chosen_(1);
}

void SingleButton::selectSet(int index) {
  index_ = index;
  for (std::size_t i = 0; i < buttons_.size(); ++i)
    mark(*buttons_[i], look_, static_cast<int>(i) + 1 == index);
}

// --- SingleUnfoldButton

SingleUnfoldButton::SingleUnfoldButton(const ChoiceWindow& window, const ChoiceLook& look,
                                       const ChoiceLook& unfold,
                                       std::function<void(int, int)> onChosen)
    : SingleUnfoldButton(window, look,
                         std::vector(static_cast<std::size_t>(std::max(0, look.num)), unfold),
                         std::move(onChosen)) {}

SingleUnfoldButton::SingleUnfoldButton(const ChoiceWindow& window, const ChoiceLook& look,
                                       std::vector<ChoiceLook> unfolds,
                                       std::function<void(int, int)> onChosen)
    : ScrollArea(window.view, Axis::vertical),
      column_(content().add<Node>()),
      window_(window),
      look_(look),
      chosen_(std::move(onChosen)) {
  for (const auto& button : makeButtons(*column_, look))
    entries_.push_back({button, nullptr, {}, std::move(unfolds.at(entries_.size()))});
  arrange(0);
  showStart();
  whenTapped([this](const Touch& touch) { tapped(touch.at); });
  if (entries_.empty()) return;
  selectSet(1);
  setUnfoldSelect(1, 1);
}

void SingleUnfoldButton::tapped(Vec2 at) {
  for (std::size_t i = 0; i < entries_.size(); ++i) {
    const int index = static_cast<int>(i) + 1;
    if (isClickSpriteToScreen(*entries_[i].button, at)) return selectSet(index);
    for (std::size_t j = 0; j < entries_[i].inner.size(); ++j)
      if (isClickSpriteToScreen(*entries_[i].inner[j], at))
        return setUnfoldSelect(index, static_cast<int>(j) + 1);
  }
}

void SingleUnfoldButton::selectSet(int index) {
  index_ = index;
  for (std::size_t i = 0; i < entries_.size(); ++i)
    mark(*entries_[i].button, look_, static_cast<int>(i) + 1 == index);
  toggle(entries_.at(static_cast<std::size_t>(index) - 1));
  arrange(slideSeconds);
}

void SingleUnfoldButton::toggle(Entry& entry) {
  if (entry.list) {
    entry.list->remove();
    entry.list.reset();
    entry.inner.clear();
    return;
  }
  entry.list = std::make_shared<Node>();
  entry.list->setName("list of " + entry.button->name());
  column_->addChild(entry.list, -1);  // it comes out from behind the button
  entry.inner = makeButtons(*entry.list, entry.unfold);
  float y = -4;
  for (const auto& button : entry.inner) button->setPosition({0, y -= entry.unfold.offset});
  entry.list->setPosition(entry.button->position());
}

void SingleUnfoldButton::setUnfoldSelect(int index, int inner) {
  const Entry& entry = entries_.at(static_cast<std::size_t>(index) - 1);
  for (std::size_t i = 0; i < entry.inner.size(); ++i)
    mark(*entry.inner[i], entry.unfold, static_cast<int>(i) + 1 == inner);
  if (!entry.unfold.arrow.empty()) {
    if (const auto before = arrow_.lock()) before->remove();
    Sprite& chosen = *entry.inner.at(static_cast<std::size_t>(inner) - 1);
    arrow_ = chosen.put<Sprite>({chosen.size().width + 14, chosen.size().height / 2}, 1,
                                entry.unfold.arrow);
  }
  if (const auto chosen = chosen_) chosen(index, inner);
}

// Every place follows from what is open, so a tap in the midst of a slide misplaces nothing. What
// lies above the change stays where the player sees it.
void SingleUnfoldButton::arrange(double seconds) {
  float y = window_.start.y - look_.offset;
  float height = 0;
  for (const Entry& entry : entries_) {
    for (const std::shared_ptr<Node>& part : {std::shared_ptr<Node>(entry.button), entry.list}) {
      if (!part) continue;
      part->stopActions();
      part->run(ease(Easing::sineOut, engine::moveTo(seconds, {window_.start.x, y})));
    }
    const float taken = look_.offset + (entry.list ? heightOf(entry.unfold) : 0);
    y -= taken;
    height += taken;
  }
  const float shown = offset().y + contentSize().height;
  setContentSize({size().width, height});
  column_->setPosition({0, height});
  setOffsetSilently({0, shown - height});
  const float least = smallestOffset().y, most = largestOffset().y;
  if (offset().y < least || offset().y > most)
    slideTo({0, std::clamp(offset().y, least, most)}, seconds);
}

}  // namespace client
