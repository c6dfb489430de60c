#include "client/components/GameButton.h"

#include <utility>

#include "client/core/Sound.h"

namespace client {
namespace {

constexpr Color pressedColor{200, 200, 200};

Button::Pictures withoutBlanks(Button::Pictures pictures) {
  for (std::string* name : {&pictures.normal, &pictures.pressed, &pictures.disabled}) {
    if (name->find_first_not_of(' ') == std::string::npos) name->clear();
  }
  return pictures;
}

// Takes a node back to what it looked like before it was pressed.
struct Look {
  explicit Look(const Node& node) : scale(node.scale()), color(node.color()) {}
  Vec2 scale;
  Color color;
};

// Who names both scales means them as they are.
void press(Node& node, const Look& before, const PressEffect& effect) {
  node.setScale(effect.releaseScale ? Vec2{effect.scale, effect.scale}
                                    : before.scale * effect.scale);
  node.setColor(pressedColor);
}

void release(Node& node, const Look& before, const PressEffect& effect,
             std::optional<Color> color) {
  if (effect.releaseScale) {
    node.setScale(*effect.releaseScale);
  } else {
    node.setScale(before.scale);
  }
  node.setColor(color.value_or(before.color));
}

}  // namespace

GameButton::GameButton(const Pictures& pictures) : Button(withoutBlanks(pictures)) {
  setSwallows(false);
}

void GameButton::clickWhenPressed() {
  if (!std::exchange(clicks_, true)) whenPressed([](const Event&) { playClick(); });
}

std::shared_ptr<MenuItemSprite> createMenuItem(const Button::Pictures& pictures, Vec2 position,
                                               std::function<void()> onTap) {
  auto holder = std::make_shared<MenuItemSprite>();
  holder->setPosition(position);
  holder->item = holder->add<GameButton>(pictures);
  holder->item->onTap(std::move(onTap));
  holder->item->clickWhenPressed();
  return holder;
}

std::shared_ptr<MenuItemSprite> createUIButton(const UIButtonOptions& options) {
  auto holder = createMenuItem(options.pictures, options.position, options.onTap);
  if (!options.label.empty()) holder->label = holder->item->add<StrokeLabel>(options.label);
  return holder;
}

std::shared_ptr<GameButton> createButton(const Button::Pictures& pictures,
                                         std::string_view textPicture, Vec2 textPosition,
                                         std::function<void()> onTap) {
  auto button = std::make_shared<GameButton>(pictures);
  button->setSwallows(true);
  if (!textPicture.empty()) {
    button->txtPic = Engine::current().pictures.exists(textPicture) ? createSprite(textPicture)
                                                                    : createEmptySprite();
    button->txtPic->setPosition(textPosition);
    button->addChild(button->txtPic);
  }
  button->onTap(std::move(onTap));
  addPressEffect(*button, {.text = nullptr, .scale = 0.8F});
  return button;
}

void addPressEffect(GameButton& button, const PressEffect& effect) {
  if (button.hasPressEffect_) return;
  button.hasPressEffect_ = true;
  button.clickWhenPressed();
  // Layouts scale and tint some buttons: the look is taken when the finger comes down, not when the
  // effect is added.
  struct Before {
    std::optional<Look> button, text;
  };
  auto before = std::make_shared<Before>();
  button.whenPressed([effect, before](const Button::Event& event) {
    before->button.emplace(event.button);
    press(event.button, *before->button, effect);
    if (!effect.text) return;
    before->text.emplace(*effect.text);
    press(*effect.text, *before->text, effect);
  });
  button.whenReleased([effect, before](const Button::Event& event) {
    if (before->button) release(event.button, *before->button, effect, std::nullopt);
    if (effect.text && before->text) release(*effect.text, *before->text, effect, effect.textColor);
  });
}

void leadsTo(GameButton& button, const Notice& notice) {
  button.onTap([notice] {
    const Notice next = notice;  // it may close the screen, and the button with it
    next.send();
  });
}

}  // namespace client
