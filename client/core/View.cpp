/*
 * Runs a screen from its first showing to its closing. The panel is built when first needed,
 * through initUI, and dropped by Close, so a later Show builds and binds it afresh.
 */
#include "client/core/View.h"

#include <utility>

#include "client/core/Game.h"
#include "engine/base/Guard.h"

namespace client {

View::View(std::string name, std::string uiName, ViewType type)
    : name_(std::move(name)), uiName_(std::move(uiName)), type_(type) {}

View::~View() = default;

UIPanel& View::panel() {
  if (!panel_) {
    // Set before initUI, which calls panel() itself and would otherwise build without end.
    panel_ = std::make_shared<UIPanel>(uiName_);
    try {
      initUI();
    } catch (...) {
      panel_.reset();  // half bound, it could open without a way out
      throw;
    }
  }
  return *panel_;
}

void View::Show() {
  if (shown_) return;
  // Built before `shown_` is set: if initUI throws, the view does not count as shown.
  panel();
  shown_ = true;
  if (type_ != ViewType::none) game().views.addView(*this);
  if (panel_) panel_->setVisible(true);
}

void View::Close() {
  if (!panel_) return;
  engine::guarded(name_, [this] { dispose(); });  // whatever fails, the screen goes
  shown_ = false;
  // Emptied before the removal, so that a Close during it returns at once.
  const auto closing = std::exchange(panel_, nullptr);
  if (type_ == ViewType::none) {
    closing->remove();
  } else {
    game().views.removeView(*this, closing);
  }
  Engine::current().pictures.purgeUnused();
}

void View::Back() {
  // Taken out before it runs, so it runs once.
  if (const auto before = std::exchange(beforeBack_, nullptr)) before();
  game().views.back(*this);
}

void View::bindClose(GameButton& button) {
  button.onTap([this] { Close(); });
}

void View::bindBack(GameButton& button, std::function<void()> before) {
  beforeBack_ = std::move(before);
  button.onTap([this] { Back(); });
}

}  // namespace client
