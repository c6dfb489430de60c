#include "client/components/Tabs.h"

namespace client {

ToggleBarPanel::ToggleBarPanel(const Look& look) : look_(look), locked_(look.normal.size()) {
  Vec2 at;
  for (std::size_t i = 0; i < look.normal.size(); ++i) {
    const auto tab = add<GameButton>(Button::Pictures{look.normal[i], look.selected.at(i), ""});
    const Size size = tab->size();
    if (i > 0)
      at +=
          look.column ? Vec2{0, -size.height - look.interval} : Vec2{size.width + look.interval, 0};
    tab->setPosition(at);
    tab->index = static_cast<int>(i) + 1;
    tab->onTap([this, index = tab->index] {
      if (index != index_) select(index);
    });
    tabs_.push_back(tab);
  }
  if (look.kind == Kind::page && !tabs_.empty()) index_ = 1;
  show();
}

void ToggleBarPanel::select(int index) {
  const bool changed = index != index_;
  index_ = index;
  if (changed) show();
  // The callback may choose again: what it chose counts.
  if (chosen_) chosen_(index);
}

void ToggleBarPanel::setToggleEnabled(int index, bool enabled) {
  locked_.at(static_cast<std::size_t>(index) - 1) = !enabled;
  show();
}

void ToggleBarPanel::show() {
  for (std::size_t i = 0; i < tabs_.size(); ++i) {
    const bool chosen = static_cast<int>(i) + 1 == index_;
    tabs_[i]->setPictures({chosen ? look_.selected[i] : look_.normal[i], look_.selected[i], ""});
    tabs_[i]->setTouchable(!chosen && !locked_[i]);
    tabs_[i]->picture().setGrey(locked_[i]);
    if (look_.kind == Kind::page) tabs_[i]->setZ(chosen ? 3 : 1);
  }
}

TogglePanel::TogglePanel(const Look& look) {
  for (const std::string& bar : look.bars) bars_.push_back(add<Sprite>(bar));
  float x = look.offset - (bars_.empty() ? 0 : bars_.front()->size().width / 2);
  for (std::size_t i = 0; i < look.texts.size(); ++i) {
    const auto words = std::make_shared<GameButton>(Button::Pictures{look.texts[i], "", ""});
    const float width = words->size().width;
    words->setPosition({x + width / 2, look.textY});
    words->onTap([this, index = static_cast<int>(i) + 1] { select(index); });
    button_add_scale(*words, {.scale = 1});
    addChild(words, 3);
    x += width + look.interval;
  }
  select(1);
}

void TogglePanel::select(int index) {
  index_ = index;
  for (std::size_t i = 0; i < bars_.size(); ++i)
    bars_[i]->setZ(static_cast<int>(i) + 1 == index ? 2 : 1);
  if (chosen_) chosen_(index);
}

int VarButton::addButton(std::shared_ptr<GameButton> button) {
  button->setVisible(buttons_.empty());
  addChild(button);
  buttons_.push_back(std::move(button));
  return static_cast<int>(buttons_.size());
}
void VarButton::setButtonShow(int index) {
  const auto next = static_cast<std::size_t>(index);
  if (next < 1 || next > buttons_.size()) return;
  shown().setEnabled(true);
  shown().setVisible(false);
  shown_ = next;
  shown().setVisible(true);
}
void VarButton::setButtonEnabled(bool enabled) {
  if (!buttons_.empty()) shown().setEnabled(enabled);
}

}  // namespace client
