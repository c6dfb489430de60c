#include "client/layer/View.h"

#include <utility>

#include "client/layer/Controls.h"
#include "client/layer/ViewManager.h"
#include "engine/actions/Action.h"
#include "engine/base/Guard.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

// Who taps twice on the way out means it once: the second tap is not for what lies there next.
void holdPlaceOf(const Node& button) {
  constexpr double doubleTapSeconds = 0.3;
  constexpr int aboveAll = 1100;
  const auto scene = Engine::current().scenes.running();
  if (!scene) return;
  const auto shield = scene->put<Node>({}, aboveAll);
  shield->setTouch({.role = TouchRole::shields,
                    .inside = [place = frameOf(button)](Vec2 at) { return place.contains(at); }});
  shield->run(sequence({delay(doubleTapSeconds), removeSelf()}));
}

}  // namespace

View::View(std::string name, std::string uiName, ViewType type)
    : name_(std::move(name)), uiName_(std::move(uiName)), type_(type) {}

View::~View() = default;

UIPanel& View::panel() {
  if (!panel_) throw std::logic_error(name_ + " is closed");
  return *panel_;
}

void View::Show() {
  if (panel_) return;
  panel_ = std::make_shared<UIPanel>(uiName_);
  try {
    initUI();
  } catch (...) {
    panel_.reset();  // half bound, it could open without a way out
    throw;
  }
  if (type_ != ViewType::none) views().addView(*this);
}

void View::ShowOn(Node& ground, int z) {
  if (panel_) return;
  Show();
  panel_->setName(name_);
  ground.addChild(panel_, z);
}

void View::Close() {
  if (!panel_) return;
  engine::guarded(name_, [this] { dispose(); });  // whatever fails, the screen goes
  const auto closing = std::exchange(panel_, nullptr);
  closing->end();
  if (type_ == ViewType::none) {
    closing->remove();
  } else {
    views().removeView(*this, closing);
  }
  Engine::current().pictures.purgeUnused();
}

void View::Back() {
  if (const auto before = std::exchange(beforeBack_, nullptr)) before();
  views().back(*this);
}

void View::bindClose(GameButton& button, std::function<void()> then) {
  button.onTap([this, &button, then = std::move(then)] {
    const auto next = then;
    holdPlaceOf(button);
    Close();
    if (next) next();
  });
}

void View::bindBack(GameButton& button, std::function<void()> before) {
  beforeBack_ = std::move(before);
  button.onTap([this, &button] {
    holdPlaceOf(button);
    Back();
  });
}

}  // namespace client
