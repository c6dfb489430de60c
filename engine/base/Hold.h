#pragma once

#include <functional>
#include <utility>

namespace engine {

// Something that is held, and ends by itself with its owner: a screen kept still, a notification
// that is listened to.
//
//   Hold wait = overlay.hold();
class Hold {
 public:
  Hold() = default;
  explicit Hold(std::function<void()> end) : end_(std::move(end)) {}
  Hold(Hold&& other) noexcept : end_(std::exchange(other.end_, nullptr)) {}
  Hold& operator=(Hold&& other) noexcept {
    if (this == &other) return *this;
    stop();
    end_ = std::exchange(other.end_, nullptr);
    return *this;
  }
  ~Hold() { stop(); }

  void stop() {
    if (const auto end = std::exchange(end_, nullptr)) end();
  }
  // Lets it last as long as the game.
  void letGo() { end_ = nullptr; }
  explicit operator bool() const { return end_ != nullptr; }

 private:
  std::function<void()> end_;
};

}  // namespace engine
