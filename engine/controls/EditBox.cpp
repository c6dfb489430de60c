#include "engine/controls/EditBox.h"

#include <algorithm>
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

// A listener may fail, or replace itself.
template <class Listener, class... Args>
void tell(const Listener& listener, const Args&... args) {
  const Listener told = listener;
  if (told) guarded("edit box", told, args...);
}
}  // namespace

EditBox::EditBox(Size size, const Settings& settings) : settings_(settings) {
  setSize(size);
  setAnchor({0.5F, 0.5F});
  if (!settings.background.empty()) {
    const auto ground = add<NineSlice>(settings.background, size);
    ground->setPosition({size.width / 2, size.height / 2});
  }
  window_ = add<ClipRect>(Rect{margin, 0, size.width - 2 * margin, size.height});
  TextStyle& style = settings_.style;
  style.align = Align::left;
  style.valign = settings.lines > 1 ? VerticalAlign::top : VerticalAlign::middle;
  if (settings.lines > 1) style.box = {size.width - 2 * margin, size.height - margin};
  label_ = window_->add<Label>("", style);
  label_->setAnchor({0, 0.5F});
  cursor_ = window_->add<ColorLayer>(style.color, Size{2, style.size});
  cursor_->setVisible(false);

  auto touch = std::make_unique<TouchReceiver>();
  touch->handle = [this](const Touch& event) {
    if (event.phase == TouchPhase::ended) focus();
    return true;
  };
  setTouch(std::move(touch));
  refresh();
}

bool EditBox::editing() const {
  return Engine::current().edited.lock().get() == this;
}

void EditBox::focus() {
  if (editing()) return;
  if (const auto other = Engine::current().edited.lock()) other->endEditing();
  Engine::current().edited = std::static_pointer_cast<EditBox>(shared_from_this());
  refresh();
  tell(whenBegun);
}

void EditBox::endEditing() {
  if (!editing()) return;
  const auto hold = shared_from_this();
  Engine::current().edited.reset();
  composition_.clear();
  refresh();
  tell(whenEnded);
  tell(whenReturned);
}

void EditBox::onExit() {
  if (editing()) Engine::current().edited.reset();
}

void EditBox::setText(std::string_view text) {
  text_ = text;
  refresh();
}

void EditBox::setPlaceholder(std::string_view text) {
  settings_.placeholder = text;
  refresh();
}

void EditBox::change(std::string text) {
  text_ = std::move(text);
  refresh();
  tell(whenChanged, text_);
}

void EditBox::type(std::string_view text) {
  composition_.clear();
  std::string longer = text_;
  auto room = settings_.maxLength - static_cast<int>(text::length(text_));
  for (const std::string& character : text::characters(text)) {
    const bool digitsOnly = settings_.input == Input::number || settings_.input == Input::phone;
    if (digitsOnly && (character < "0" || character > "9")) continue;
    if (character == "\n" && settings_.lines == 1) continue;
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
  label_->setStyle(style);
  label_->setText(empty ? settings_.placeholder : shown);

  // A line that is longer than the field shows its end while it is typed.
  const float room = size().width - 2 * margin - 4;
  const float over =
      settings_.lines == 1 && editing() ? std::max(0.F, label_->size().width - room) : 0;
  label_->setPosition({margin - over, size().height / 2});

  cursor_->stopActions();
  cursor_->setVisible(editing() && settings_.lines == 1);
  if (!cursor_->visible()) return;
  const float end = shown.empty() ? 0 : label_->size().width;
  cursor_->setPosition({margin - over + end + 1, (size().height - settings_.style.size) / 2});
  cursor_->run(forever(sequence({delay(0.5), hide(), delay(0.5), show()})));
}

}  // namespace engine
