#include "client/components/Tabs.h"

#include <fmt/format.h>

namespace client {
namespace {

void take(TabPlaces& places, const TabPlaces& given) {
  if (given.offset) places.offset = given.offset;
  if (given.interval) places.interval = given.interval;
  places.txtOffsetY = given.txtOffsetY;
}

}  // namespace

// --- ToggleBarPanel

void ToggleBarPanel::setMark(int index, bool lit) {
  const auto tab = getToggle(index);
  if (!tab) return;
  if (const auto before = tab->child("mark")) before->remove();
  if (!lit) return;
  const Size size = tabButton(index).size();
  const auto mark = std::make_shared<Sprite>("UICommon/have_new_tips.png");
  mark->setPosition({size.width - 14, size.height - 4});
  tab->setChild("mark", mark, 2);
}

void ToggleBarPanel::clear() {
  removeChildren();
  tabs_.clear();
}

void ToggleBarPanel::initUI(const Pictures& pictures, Kind kind) {
  clear();
  pictures_ = pictures;
  kind_ = kind;
  index_ = 0;
  const auto menu = add<Node>();
  menu->setPosition(screenCenter);
  for (std::size_t i = 0; i < pictures.toggleBarsNormal.size(); ++i) {
    const auto tab = menu->add<GameButton>(Button::Pictures{});
    tab->setSwallows(true);
    tab->index = static_cast<int>(i) + 1;
    tab->setName(fmt::format("togglebar{}", tab->index));
    tab->onTap([this, index = tab->index] { select(index); });
    tabs_.push_back(tab);
  }
  show(0);
  for (const auto& tab : tabs_) {
    const auto holder = std::make_shared<Node>();
    holder->setName("holder");
    holder->setPosition({-tab->size().width / 2, -tab->size().height / 2});
    tab->addChild(holder, 3);
  }
  if (kind == Kind::page) select(1);
}

void ToggleBarPanel::setProperties(const TabPlaces& places, Direction direction) {
  take(places_, places);
  if (tabs_.empty()) return;
  Vec2 at{*places_.offset - tabs_.front()->size().width / 2, places_.txtOffsetY};
  for (const auto& tab : tabs_) {
    tab->setPosition(at);
    at += direction == Direction::row ? Vec2{tab->size().width + *places_.interval, 0}
                                      : Vec2{0, tab->size().height + *places_.interval};
  }
}

void ToggleBarPanel::standAt(Vec2 first, Vec2 next) {
  setPosition(first);
  for (std::size_t i = 0; i < tabs_.size(); ++i) {
    tabs_[i]->parent()->setPosition({});
    tabs_[i]->setPosition(next * static_cast<float>(i));
  }
}

void ToggleBarPanel::select(int index) {
  if (index != index_) show(index);
  // The callback may still ask for the old choice, and may choose again: then that counts.
  const int selection = ++selections_;
  if (const auto chosen = chosen_) {
    const auto hold = shared_from_this();  // it may close the screen
    chosen(index);
  }
  if (selection == selections_) index_ = index;
}

std::shared_ptr<Node> ToggleBarPanel::getToggle(int index) const {
  if (index < 1 || index > static_cast<int>(tabs_.size())) return nullptr;
  return tabs_[static_cast<std::size_t>(index) - 1]->child("holder");
}

void ToggleBarPanel::show(int index) {
  for (std::size_t i = 0; i < tabs_.size(); ++i) {
    const bool chosen = tabs_[i]->index == index;
    const std::string &normal = pictures_.toggleBarsNormal[i],
                      &selected = pictures_.toggleBarsSelect.at(i);
    tabs_[i]->setPictures(chosen ? Button::Pictures{selected, normal, ""}
                                 : Button::Pictures{normal, selected, ""});
    tabs_[i]->setTouchable(!chosen);
    if (kind_ == Kind::page) tabs_[i]->setZ(chosen ? 3 : 1);
  }
}

// --- TogglePanel

void TogglePanel::clear() {
  removeChildren();
  bars_.clear();
  texts_.clear();
}

ToggleBarPanel::Pictures numberedTabs(const std::string& normal, const std::string& pressed,
                                      int count) {
  ToggleBarPanel::Pictures pictures{{}, {}};
  for (int tab = 1; tab <= count; ++tab) {
    pictures.toggleBarsNormal.push_back(fmt::format("{}_{}.png", normal, tab));
    pictures.toggleBarsSelect.push_back(fmt::format("{}_{}.png", pressed, tab));
  }
  return pictures;
}

void TogglePanel::initUI(const Pictures& pictures) {
  clear();
  for (const std::string& bar : pictures.toggleBars) bars_.push_back(add<Sprite>(bar));
  for (std::size_t i = 0; i < bars_.size(); ++i) {
    const auto text =
        std::make_shared<GameButton>(Button::Pictures{pictures.toggleTexts.at(i), "", ""});
    text->whenPressed([](const Button::Event& event) { event.button.setColor({220, 220, 220}); });
    text->whenReleased([](const Button::Event& event) { event.button.setColor(white); });
    text->onTap([this, index = static_cast<int>(i) + 1] { select(index); });
    addChild(text, 3);
    texts_.push_back(text);
  }
  place();
  select(1);
}

void TogglePanel::setProperties(const TabPlaces& places) {
  take(places_, places);
  place();
}

void TogglePanel::place() {
  if (texts_.empty()) return;
  float left = *places_.offset - bars_.front()->size().width / 2;
  for (const auto& text : texts_) {
    text->setPosition({left + text->size().width / 2, places_.txtOffsetY});
    left += text->size().width + *places_.interval;
  }
}

void TogglePanel::select(int index) {
  index_ = index;
  for (std::size_t i = 0; i < bars_.size(); ++i)
    bars_[i]->setZ(static_cast<int>(i) + 1 == index ? 2 : 1);
  if (const auto chosen = chosen_) chosen(index);
}

// --- VarButton

int VarButton::addButton(const Button::Pictures& pictures, std::string_view textPicture,
                         Vec2 textPosition, std::function<void()> onTap) {
  auto button = std::make_shared<GameButton>(pictures);
  button->setSwallows(true);
  button->onTap(std::move(onTap));
  if (!textPicture.empty()) {
    button->txtPic = button->add<Sprite>(textPicture);
    button->txtPic->setPosition(textPosition);
  }
  const int number = static_cast<int>(buttons_.size()) + 1;
  scales_[number] = {};
  button->whenPressed([this, number](const Button::Event& event) {
    event.button.setScale(scales_[number].pressed);
    event.button.setColor({200, 200, 200});
  });
  button->whenReleased([this, number](const Button::Event& event) {
    event.button.setScale(scales_[number].released);
    event.button.setColor(white);
  });
  return insertButton(std::move(button));
}

int VarButton::insertButton(std::shared_ptr<GameButton> button) {
  button->setVisible(buttons_.empty());
  addChild(button);
  buttons_.push_back(std::move(button));
  buttons_.back()->setTag(static_cast<int>(buttons_.size()));
  return buttons_.back()->tag();
}

void VarButton::setButtonShow(int index) {
  const auto next = static_cast<std::size_t>(index);
  if (next < 1 || next > buttons_.size()) return;
  showBtn().setEnabled(true);
  showBtn().setVisible(false);
  show_ = next;
  showBtn().setVisible(true);
}

void VarButton::setButtonEnabled(bool enabled) {
  if (!buttons_.empty()) showBtn().setEnabled(enabled);
}
void VarButton::setScroll(Button::Axis axis) {
  for (const auto& button : buttons_) button->setScroll(axis);
}
void VarButton::setButtonClickedScale(float pressed, float released) {
  const auto own = scales_.find(static_cast<int>(show_));
  if (own == scales_.end())  // one that was put in later
    return addPressEffect(showBtn(), {.scale = pressed, .releaseScale = released});
  own->second = {pressed, released};
  showBtn().clickWhenPressed();
}

}  // namespace client
