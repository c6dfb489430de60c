#include "client/layer/ViewLayers.h"

#include <algorithm>

#include "client/events/HomeEvents.h"
#include "client/layer/Entrances.h"
#include "client/layer/WayBack.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

constexpr std::size_t longestBackLine = 32;

}  // namespace

// --- UILayer

void UILayer::addView(View& view) {
  if (std::find(views_.begin(), views_.end(), &view) != views_.end()) return;
  while (!views_.empty()) views_.back()->Close();
  addChild(view.getPanel());
  views_.push_back(&view);
}

void UILayer::removeView(View& view, const std::shared_ptr<UIPanel>& panel) {
  panel->remove();
  unlist(view);
}

void UILayer::unlist(View& view) {
  const auto listed = std::find(views_.rbegin(), views_.rend(), &view);
  if (listed != views_.rend()) views_.erase(std::next(listed).base());
}

void UILayer::closeAll() {
  const auto open = views_;
  for (View* view : open) {
    if (std::find(views_.begin(), views_.end(), view) != views_.end()) view->Close();
  }
}

View* UILayer::getViewByName(std::string_view name) const {
  const auto found = std::find_if(views_.rbegin(), views_.rend(),
                                  [name](const View* v) { return v->name() == name; });
  return found == views_.rend() ? nullptr : *found;
}

// --- DialogLayer

DialogLayer::DialogLayer() : mask_(add<ColorLayer>(Color{0, 0, 0, 0})) {
  mask_->setTouch({.role = TouchRole::shields, .everywhere = true, .enabled = false});
  mask_->setVisible(false);
}

void DialogLayer::addView(View& view) {
  const auto& beside = view.manner().beside;
  View* partner = beside ? getViewByName(beside->view) : nullptr;
  dialogs_.push_back({&view, view.getPanel(), partner});
  views_.push_back(&view);
  if (partner) {
    const auto of = std::find_if(dialogs_.begin(), dialogs_.end(),
                                 [&](const Dialog& d) { return d.view == partner; });
    addChild(view.getPanel(), of->panel->z());
    of->panel->setZ(of->panel->z());  // in front of the one beside it
    slideApart(dialogs_.back());
  } else {
    addChild(view.getPanel());
    placeMask();
  }
  if (view.manner().popIn) bigDialogAction(*view.getPanel(), view.manner().poppedIn);
}

void DialogLayer::removeView(View& view, const std::shared_ptr<UIPanel>& panel) {
  const auto found = std::find_if(dialogs_.begin(), dialogs_.end(),
                                  [&](const Dialog& d) { return d.panel == panel; });
  if (found == dialogs_.end()) return panel->remove();
  const Dialog closing = *found;
  dialogs_.erase(found);
  unlist(view);
  const bool partnerShows =
      closing.partner && std::any_of(dialogs_.begin(), dialogs_.end(), [&](const Dialog& d) {
        return d.view == closing.partner && d.panel->visible();
      });
  if (partnerShows) {
    coverTouches(*panel);  // it is on its way out
    return slideTogether(closing);
  }
  panel->remove();
  if (closing.partner) return;
  placeMask();
  const auto open = dialogs_;
  for (const Dialog& dialog : open) {
    if (dialog.partner == &view && dialog.view->isShow()) dialog.view->Close();
  }
}

void DialogLayer::closeAll() {
  const auto open = dialogs_;
  for (const Dialog& dialog : open) {
    if (!dialog.partner && dialog.view->isShow()) dialog.view->Close();
  }
}

void DialogLayer::placeMask() {
  int depth = 0;
  for (const Dialog& dialog : dialogs_) {
    if (dialog.partner) continue;
    ++depth;
    for (const Dialog& side : dialogs_) {
      if (side.partner == dialog.view) side.panel->setZ(depth);  // behind the one it belongs to
    }
    dialog.panel->setZ(depth);
  }
  mask_->stopActions();
  mask_->setOpacity(0);
  mask_->setVisible(depth > 0);
  mask_->touch()->enabled = depth > 0;
  if (depth == 0) return;
  mask_->setZ(depth - 1);
  mask_->run(fadeTo(0.1, 200));
}

float DialogLayer::widthOf(const View& view, const UIPanel& panel) {
  return view.manner().contentWidth.value_or(panel.bounds().width);
}

void DialogLayer::slideApart(const Dialog& side) {
  const auto partner = side.partner->getPanel();
  const float wide = widthOf(*side.partner, *partner), own = widthOf(*side.view, *side.panel);
  const bool right = side.view->manner().beside->right;
  slideAside(*side.panel, right ? 5.0 / 30 : 0, {right ? wide / 2 + 20 : own / 2, 0},
             {right ? wide / 2 : own / 2, 0});
  slideAside(*partner, 0, {right ? 20 : -wide / 2, 0}, {right ? -own / 2 : -wide / 2, 0});
}

void DialogLayer::slideTogether(const Dialog& side) {
  slideHome(*side.partner->getPanel(), {-20, 0});
  slideHome(*side.panel, {20, 0}, [panel = side.panel] { panel->remove(); });
}

// --- PanelLayer

void PanelLayer::addView(View& view) {
  backLine_.push_back(view.name());
  if (backLine_.size() > longestBackLine) backLine_.pop_front();
  UILayer::addView(view);
}

void PanelLayer::back(View& view) {
  if (!backLine_.empty()) backLine_.pop_back();
  const std::string previous = backLine_.empty() ? "" : backLine_.back();
  if (const Notice way = wayBack(view.name(), previous)) {
    if (!backLine_.empty()) backLine_.pop_back();  // it comes again when that screen opens
    return way.send();
  }
  backLine_.clear();
  dispatchEvent(Events::Home_Controller_HomeView_Show);
}

// --- RollLayer

RollLayer::RollLayer() {
  for (int i = 0; i < 2; ++i) {
    tiles_[i] = add<Sprite>(i == 0 ? "UILoading/bg_1.png" : "UILoading/bg_2.png");
    tiles_[i]->setSampling(engine::Sampling::nearest);
    tiles_[i]->setPosition({400 + 800.F * static_cast<float>(i), 240});
  }
  timer_ = Engine::current().timers.every(Timers::everyTick, [this](double) { roll(); });
}

void RollLayer::roll() {
  for (const auto& tile : tiles_) {
    const float x = tile->position().x - 1;
    tile->setPosition({x <= -400 ? 1200 : x, 240});
  }
}

}  // namespace client
