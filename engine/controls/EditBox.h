#pragma once

#include <functional>
#include <string>

#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"

namespace engine {

// A field to type in, with the platform's input methods. Return comes whenever editing ends: Enter
// in one line, Tab, or a touch elsewhere, and then before that touch is offered to anyone, so that
// a button reads what was stored.
class EditBox : public Node {
 public:
  enum class Input { any, email, number, phone, web, password };
  struct Settings {
    std::string background;  // a nine-slice; empty: invisible
    std::string placeholder;
    TextStyle style;
    Color placeholderColor{150, 140, 120};
    Input input = Input::any;
    int maxLength = 120;  // in characters; what is more is refused
    int lines = 1;
  };

  EditBox(Size size, const Settings& settings);
  ~EditBox() override;

  const std::string& text() const { return text_; }
  void setText(std::string_view text);
  void setPlaceholder(std::string_view text);

  void focus();
  void endEditing();
  bool editing() const;

  std::function<void()> whenBegun;
  std::function<void(const std::string&)> whenChanged;
  std::function<void()> whenEnded;
  std::function<void()> whenReturned;

  // From the window or a test, to the box that is being edited.
  void type(std::string_view text);
  void showComposition(std::string_view text);
  void eraseLast();
  void enter();

 private:
  void refresh();

  Settings settings_;
  std::string text_;
  std::string composition_;
  std::shared_ptr<NineSlice> background_;
  std::shared_ptr<Label> label_;
};

}  // namespace engine
