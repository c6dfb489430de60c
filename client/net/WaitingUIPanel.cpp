#include "client/net/WaitingUIPanel.h"

#include "client/components/StrokeLabel.h"
#include "client/core/Run.h"
#include "client/events/WarnEvents.h"
#include "client/net/Network.h"
#include "engine/actions/Action.h"
#include "engine/input/Touch.h"

namespace client {
namespace {
constexpr int overlayZ = 100;
constexpr double secondsWithoutWords = 0.3;  // most answers come sooner: words would only flash
constexpr const char* usualText = "网络请求中，请稍候";
}  // namespace

Hold WaitingUIPanel::hold(const std::string& text, std::function<void()> timedOut) {
  holders_[++last_] = {text.empty() ? usualText : text, patience, std::move(timedOut)};
  show();
  return Hold(lifetime_.bind([this, holder = last_] { letGo(holder); }));
}

void WaitingUIPanel::letGo(int holder) {
  if (holders_.erase(holder) == 0) return;
  if (holders_.empty()) {
    hide();
  } else {
    show();
  }
}

void WaitingUIPanel::show() {
  const auto scene = Engine::current().scenes.running();
  if (!scene) return;
  if (!layer_ || layer_->parent() != scene.get()) {
    hide();
    layer_ = std::make_shared<Layer>();
    layer_->setTouch({.role = TouchRole::shields, .everywhere = true});
    words_ = layer_->put<Sprite>(screenCenter, 0, "UICommon/tips_main_bg.png");
    words_->put<StrokeLabel>(words_->middle(), 0, "", TextOptions{.color = white})->setName("text");
    words_->setVisible(false);
    words_->run(sequence({delay(secondsWithoutWords), engine::show()}));
    scene->addChild(layer_, overlayZ);
    timer_ = Engine::current().timers.every(1, [this](double) { tick(); });
  }
  say(holders_.rbegin()->second.text);
}

void WaitingUIPanel::say(const std::string& text) {
  std::static_pointer_cast<StrokeLabel>(words_->child("text"))->setText(text);
}

void WaitingUIPanel::hide() {
  timer_.stop();
  if (layer_) layer_->remove();
  layer_.reset();
}

void WaitingUIPanel::tellTimeOut(int holder) {
  // Where the game goes on it must become usable again, by a new connection.
  const auto goOn = [this, holder] {
    if (!holders_.contains(holder)) return;  // the answer has come while the alert stood there
    letGo(holder);
    network().events.giveUp();
  };
  const auto sure = [this, holder, goOn] {
    if (holders_.contains(holder)) GameExit(goOn);
  };
  dispatchEvent(Events::Warn_Controller_WarnView_Show,
                {.msg = "网络请求超时", .callback = sure, .closeCallback = goOn});
}

void WaitingUIPanel::tick() {
  int late = 0;
  for (auto& [id, holder] : holders_)
    if (--holder.seconds % patience == 0) late = id;  // again, should another alert take its place
  const Holder& shown = holders_.rbegin()->second;
  if (shown.seconds >= 0) say(shown.text + std::string((4 - (shown.seconds + 1) % 4) % 4, '.'));
  if (late == 0) return;
  if (const auto timedOut = holders_[late].timedOut) timedOut();
  tellTimeOut(late);
}

}  // namespace client
