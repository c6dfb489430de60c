#include "engine/controls/EditBox.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/Engine.h"
#include "engine/actions/Action.h"
#include "engine/base/Guard.h"
#include "engine/base/Text.h"
#include "engine/input/Touch.h"
#include "engine/scene/Layers.h"

namespace engine {
namespace {
constexpr float margin = 12;

// As high as the lines that fit: none is cut in half.
void fit(ClipRect& window, const Label& text, float room) {
  const float line = text.size().height / static_cast<float>(std::max(1, text.lineCount()));
  const float height = line > 0 && line < room ? std::floor(room / line) * line : room;
  const Rect& now = window.window();
  window.setWindow({now.x, now.top() - height, now.width, height});
}
}  // namespace

EditBox::EditBox(Size size, const Settings& settings) : settings_(settings) {
  setSize(size);
  setAnchor({0.5F, 0.5F});
  if (!settings.background.empty()) {
    const auto ground = add<NineSlice>(settings.background, size);
    ground->setPosition({size.width / 2, size.height / 2});
  }
  TextStyle& style = settings_.style;
  style.align = Align::left;
  style.valign = settings.lines > 1 ? VerticalAlign::top : VerticalAlign::middle;
  const float above = settings.lines > 1 ? margin / 2 : 0;
  window_ = add<ClipRect>(Rect{margin, above, size.width - 2 * margin, size.height - 2 * above});
  label_ = window_->add<Label>("", style);
  label_->setAnchor({0, 1});
  cursor_ = window_->add<ColorLayer>(style.color, Size{2, style.size});
  cursor_->setVisible(false);

  setTouch({.handle = [this](const Touch& touch) {
    handle(touch);
    return true;
  }});
  refresh();
}

// What is longer than a field of several lines can be dragged into sight.
void EditBox::handle(const Touch& touch) {
  const Vec2 at = fromScreen(touch.at), place = label_->position();
  const float top = window_->window().top();
  const float hidden = label_->size().height - window_->window().height;
  const bool scrolls = settings_.lines > 1 && hidden > 0 && touch.dragged;
  if (touch.phase == TouchPhase::began) grip_ = place.y - at.y;
  if (touch.phase == TouchPhase::moved && scrolls) {
    const Vec2 by{0, std::clamp(at.y + grip_, top, top + hidden) - place.y};
    label_->setPosition(place + by);
    cursor_->setPosition(cursor_->position() + by);
  }
  const bool inside = Rect{0, 0, size().width, size().height}.contains(at);
  if (touch.phase == TouchPhase::ended && inside && !scrolls) focus();
}

bool EditBox::editing() const { return Engine::current().edited.lock().get() == this; }

void EditBox::focus() {
  if (editing()) return;
  if (const auto other = Engine::current().edited.lock()) other->endEditing();
  Engine::current().edited = std::static_pointer_cast<EditBox>(shared_from_this());
  refresh();
  tell("edit box", begun_);
}

void EditBox::endEditing() {
  if (!editing()) return;
  const auto hold = shared_from_this();
  Engine::current().edited.reset();
  composition_.clear();
  refresh();
  tell("edit box", ended_);
  tell("edit box", returned_);
}

void EditBox::onExit() {
  if (!editing()) return;
  Engine::current().edited.reset();
  composition_.clear();
  refresh();
}

void EditBox::setText(std::string_view text) {
  text_ = text;
  refresh();
}

void EditBox::change(std::string text) {
  text_ = std::move(text);
  refresh();
  tell("edit box", changed_, text_);
}

void EditBox::type(std::string_view text) {
  composition_.clear();
  std::string longer = text_;
  auto room = settings_.maxLength - static_cast<int>(text::length(text_));
  for (const std::string& character : text::characters(text)) {
    const bool digitsOnly = settings_.input == Input::number || settings_.input == Input::phone;
    if (digitsOnly && (character < "0" || character > "9")) continue;
    const bool control = character.size() == 1 && static_cast<unsigned char>(character[0]) < ' ';
    if (control && (character != "\n" || settings_.lines == 1)) continue;
    if (room-- <= 0) break;
    longer += character;
  }
  if (longer != text_) {
    change(std::move(longer));
  } else {
    refresh();
  }
}

void EditBox::showComposition(std::string_view text) {
  composition_ = text;
  refresh();
}

void EditBox::eraseLast() {
  auto characters = text::characters(text_);
  if (characters.empty()) return;
  change(text_.substr(0, text_.size() - characters.back().size()));
}

void EditBox::enter() {
  if (settings_.lines > 1) {
    type("\n");
  } else {
    endEditing();
  }
}

void EditBox::refresh() {
  std::string shown = text_ + composition_;
  if (settings_.input == Input::password) shown = std::string(text::length(shown), '*');
  const bool empty = shown.empty() && !editing();
  TextStyle style = settings_.style;
  if (empty) style.color = settings_.placeholderColor;
  if (settings_.lines > 1) style.box.width = window_->window().width;
  label_->setStyle(style);
  label_->setText(empty ? settings_.placeholder : shown);
  if (settings_.lines > 1) fit(*window_, *label_, size().height - margin);
  showEnd();
}

// What is longer than the field shows its end while it is typed.
void EditBox::showEnd() {
  const Rect& room = window_->window();
  const Size text = label_->size();
  Vec2 place{room.x, room.top()};
  if (settings_.lines == 1) {
    place.y = std::round((size().height + text.height) / 2);
    if (editing()) place.x -= std::max(0.F, text.width + 4 - room.width);
  } else if (editing()) {
    place.y += std::max(0.F, text.height - room.height);
  }
  label_->setPosition(place);

  cursor_->stopActions();
  cursor_->setVisible(editing());
  if (!editing()) return;
  cursor_->setPosition(place + label_->end() + Vec2{1, -text.height});
  cursor_->run(forever(sequence({delay(0.5), hide(), delay(0.5), show()})));
}

}  // namespace engine
