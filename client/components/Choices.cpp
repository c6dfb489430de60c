#include "client/components/Choices.h"

#include "client/core/UIUtils.h"
#include "engine/actions/Action.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

std::shared_ptr<Sprite> makeChoice(Node& on, const ChoiceLook& look, std::size_t place) {
  const auto button = on.add<Sprite>(look.normal);
  if (place < look.texts.size()) {
    const auto text = button->add<Sprite>(look.texts[place]);
    text->setPosition({button->size().width / 2, button->size().height / 2});
  }
  return button;
}

void mark(const std::vector<std::shared_ptr<Sprite>>& buttons, const ChoiceLook& look, int chosen) {
  for (std::size_t i = 0; i < buttons.size(); ++i)
    buttons[i]->setPicture(static_cast<int>(i) + 1 == chosen ? look.select : look.normal);
}

}  // namespace

SingleButton::SingleButton(Size window, const ChoiceLook& look, std::function<void(int)> chosen)
    : ScrollArea(window, Axis::vertical), look_(look), chosen_(std::move(chosen)) {
  const float height = look.offset * static_cast<float>(look.texts.size());
  setContentSize({window.width, height});
  for (std::size_t i = 0; i < look.texts.size(); ++i) {
    buttons_.push_back(makeChoice(content(), look, i));
    buttons_.back()->setPosition(
        {window.width / 2, height - look.offset * (static_cast<float>(i) + 0.5F)});
  }
  showStart();
  whenTapped([this](const Touch& touch) {
    for (std::size_t i = 0; i < buttons_.size(); ++i) {
      const int tapped = static_cast<int>(i) + 1;
      if (!isClickSpriteToScreen(*buttons_[i], touch.at) || tapped == index_) continue;
      selectSet(tapped);
      return chosen_(tapped);
    }
  });
  selectSet(1);
  if (chosen_) chosen_(1);
}

void SingleButton::selectSet(int index) {
  index_ = index;
  mark(buttons_, look_, index);
}

SingleUnfoldButton::SingleUnfoldButton(Size window, const ChoiceLook& look, const ChoiceLook& inner,
                                       std::function<void(int, int)> chosen)
    : ScrollArea(window, Axis::vertical),
      look_(look),
      innerLook_(inner),
      chosen_(std::move(chosen)) {
  for (std::size_t i = 0; i < look.texts.size(); ++i)
    entries_.push_back({makeChoice(content(), look, i), nullptr, {}});
  whenTapped([this](const Touch& touch) {
    for (std::size_t i = 0; i < entries_.size(); ++i) {
      const int index = static_cast<int>(i) + 1;
      if (isClickSpriteToScreen(*entries_[i].button, touch.at)) return selectSet(index);
      for (std::size_t j = 0; j < entries_[i].inner.size(); ++j)
        if (isClickSpriteToScreen(*entries_[i].inner[j], touch.at))
          return setUnfoldSelect(index, static_cast<int>(j) + 1);
    }
  });
  arrange(0);
  selectSet(1);
  setUnfoldSelect(1, 1);
}

float SingleUnfoldButton::listHeight() const {
  return innerLook_.offset * static_cast<float>(innerLook_.texts.size());
}

void SingleUnfoldButton::unfold(Entry& entry) {
  if (entry.list) {
    entry.list->remove();
    entry.list.reset();
    entry.inner.clear();
    return;
  }
  entry.list = std::make_shared<Node>();
  content().addChild(entry.list, -1);
  for (std::size_t i = 0; i < innerLook_.texts.size(); ++i) {
    entry.inner.push_back(makeChoice(*entry.list, innerLook_, i));
    entry.inner.back()->setPosition({0, -innerLook_.offset * (static_cast<float>(i) + 0.5F)});
  }
  entry.list->setPosition(entry.button->position());
}

void SingleUnfoldButton::selectSet(int index) {
  index_ = index;
  std::vector<std::shared_ptr<Sprite>> buttons;
  for (const Entry& entry : entries_) buttons.push_back(entry.button);
  mark(buttons, look_, index);
  unfold(entries_.at(static_cast<std::size_t>(index) - 1));
  arrange(0.2);
}

void SingleUnfoldButton::setUnfoldSelect(int index, int inner) {
  mark(entries_.at(static_cast<std::size_t>(index) - 1).inner, innerLook_, inner);
  if (chosen_) chosen_(index, inner);
}

// Every place follows from what is open, so a tap in the midst of a slide misplaces nothing.
void SingleUnfoldButton::arrange(double seconds) {
  float height = 0;
  for (const Entry& entry : entries_) height += look_.offset + (entry.list ? listHeight() : 0);
  setContentSize({size().width, height});
  float y = height;
  const auto slide = [&](Node& node, Vec2 to) {
    node.stopActions();
    if (seconds > 0) {
      node.run(ease(Easing::sineOut, engine::moveTo(seconds, to)));
    } else {
      node.setPosition(to);
    }
  };
  for (Entry& entry : entries_) {
    slide(*entry.button, {size().width / 2, y - look_.offset / 2});
    y -= look_.offset;
    if (!entry.list) continue;
    slide(*entry.list, {size().width / 2, y});
    y -= listHeight();
  }
  showStart();
}

}  // namespace client
