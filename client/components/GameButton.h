#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "client/components/StrokeLabel.h"
#include "client/events/Event.h"
#include "engine/controls/Button.h"

namespace client {

// The button of all layouts: a push button that lets touches through to what lies beneath and knows
// its number among its like. What a tap does is bound with `onTap`; binding anew replaces it.
class GameButton : public Button {
 public:
  // Names that are empty or blank count as missing.
  explicit GameButton(const Pictures& pictures);

  int index = 0;  // a tab's number, a list's row

  // In a scrolling list: a drag along its axis moves the list and cancels the click.
  void setScroll(Axis axis) { setDragCancel(axis); }
  // The click that every button makes: once, however often it is asked for.
  void clickWhenPressed();

  std::shared_ptr<Sprite> txtPic;  // the picture of its words, when `createButton` gave it one

 private:
  friend void addPressEffect(GameButton& button, const struct PressEffect& effect);
  bool hasPressEffect_ = false;
  bool clicks_ = false;
};

// Where a layout puts a button: a node at its place, the button, and its text when it has one.
class MenuItemSprite : public Node {
 public:
  std::shared_ptr<GameButton> item;
  std::shared_ptr<StrokeLabel> label;

  Size size() const override { return item ? item->size() : Size{}; }
};

// With the click sound, without a press effect.
std::shared_ptr<MenuItemSprite> createMenuItem(const Button::Pictures& pictures, Vec2 position = {},
                                               std::function<void()> onTap = nullptr);
// The same with a text on it.
struct UIButtonOptions {
  Button::Pictures pictures;
  Vec2 position;
  std::function<void()> onTap;
  std::string label;
};
std::shared_ptr<MenuItemSprite> createUIButton(const UIButtonOptions& options);

// A button with a picture as its text, which shrinks to 0.8 while it is pressed.
std::shared_ptr<GameButton> createButton(const Button::Pictures& pictures,
                                         std::string_view textPicture = "", Vec2 textPosition = {},
                                         std::function<void()> onTap = nullptr);

struct PressEffect {
  std::shared_ptr<Node> text;  // shrinks with the button
  float scale = 0.9F;
  std::optional<float> releaseScale;  // missing: what the button and its text had before
  std::optional<Color> textColor;     // after release; missing: what it had before
};
// The usual answer to a finger: click, shrink, grey. A button takes one such effect; later ones are
// ignored.
void addPressEffect(GameButton& button, const PressEffect& effect = {});

// What most buttons do: a tap sends the notice.
void leadsTo(GameButton& button, const Notice& notice);

}  // namespace client
