#pragma once

#include <functional>
#include <string>

#include "engine/scene/Clip.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"

namespace engine {

// A field to type in, with the platform's input methods. Return comes whenever editing ends: Enter
// in one line, Tab, or a touch elsewhere, and then before that touch is offered to anyone, so that
// a button reads what was stored. A box that leaves the scene says nothing.
class EditBox : public Node {
 public:
  enum class Input { any, email, number, phone, web, password };
  struct Settings {
    std::string background;  // a nine-slice; empty: invisible
    std::string placeholder;
    TextStyle style;
    Color placeholderColor{150, 130, 100};
    Input input = Input::any;
    int maxLength = 120;  // in characters; what is more is refused
    int lines = 1;
  };

  EditBox(Size size, const Settings& settings);

  const std::string& text() const { return text_; }
  void setText(std::string_view text);
  const Settings& settings() const { return settings_; }

  void focus();
  void endEditing();
  bool editing() const;

  void whenBegun(std::function<void()> told) { begun_.push_back(std::move(told)); }
  void whenChanged(std::function<void(const std::string&)> told) {
    changed_.push_back(std::move(told));
  }
  void whenEnded(std::function<void()> told) { ended_.push_back(std::move(told)); }
  void whenReturned(std::function<void()> told) { returned_.push_back(std::move(told)); }

  // From the window or a test, to the box that is being edited.
  void type(std::string_view text);
  void showComposition(std::string_view text);  // what an input method has not settled yet
  void eraseLast();
  void enter();

 protected:
  void onExit() override;

 private:
  void handle(const Touch& touch);
  void change(std::string text);
  void refresh();
  void showEnd();

  std::vector<std::function<void()>> begun_, ended_, returned_;
  std::vector<std::function<void(const std::string&)>> changed_;
  Settings settings_;
  std::string text_;
  std::string composition_;
  std::shared_ptr<ClipRect> window_;
  std::shared_ptr<Label> label_;
  std::shared_ptr<Node> cursor_;
  float grip_ = 0;  // from the finger to the text that it drags
};

}  // namespace engine
