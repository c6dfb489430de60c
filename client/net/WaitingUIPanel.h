#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "client/core/Engine.h"

namespace client {

// The overlay that keeps the screen still while something is under way. Whoever waits holds it and
// lets go in the end; no message hides it by merely arriving, or a player could pay twice. Alerts
// lie above it and stay usable.
class WaitingUIPanel {
 public:
  static constexpr int patience = 122;  // seconds

  // Returns a number to let go by. When the wait gets too long an alert tells it, and `timedOut`
  // runs.
  int hold(const std::string& text = "", std::function<void()> timedOut = nullptr);
  void letGo(int holder);
  bool showing() const { return !holders_.empty(); }

 private:
  struct Holder {
    std::string text;
    int seconds = patience;
    std::function<void()> timedOut;
  };

  void show();
  void hide();
  void tick();
  void tellTimeOut(int holder);

  std::map<int, Holder> holders_;  // the latest one's text shows
  int last_ = 0;
  std::shared_ptr<Node> layer_;
  Timer timer_;
};

}  // namespace client
