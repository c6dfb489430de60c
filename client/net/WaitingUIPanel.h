#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "client/core/Engine.h"
#include "engine/base/Hold.h"

namespace client {

// The overlay that keeps the screen still while something is under way. Whoever waits holds it; no
// message hides it by merely arriving, or a player could pay twice. Alerts lie above it and stay
// usable. It takes touches from the start, and says why once the wait can be felt.
class WaitingUIPanel {
 public:
  static constexpr int patience = 122;  // seconds

  // For as long as what it returns lives. When the wait gets too long an alert tells it, and
  // `timedOut` runs.
  [[nodiscard]] Hold hold(const std::string& text = "", std::function<void()> timedOut = nullptr);
  bool showing() const { return !holders_.empty(); }
  bool speaks() const { return layer_ && words_->visible(); }

 private:
  struct Holder {
    std::string text;
    int seconds = patience;
    std::function<void()> timedOut;
  };

  void letGo(int holder);
  void show();
  void say(const std::string& text);
  void hide();
  void tick();
  void tellTimeOut(int holder);

  std::map<int, Holder> holders_;  // the latest one's text shows
  int last_ = 0;
  std::shared_ptr<Node> layer_, words_;
  Timer timer_;
  engine::Lifetime lifetime_;
};

WaitingUIPanel& overlay();

}  // namespace client
