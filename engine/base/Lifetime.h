#pragma once

#include <memory>
#include <utility>

namespace engine {

// Ends callbacks with their owner. Answers, timers and animations may come after the thing that
// waits for them is gone; a callback made by `bind` does nothing then.
//
//   http.get(url, lifetime_.bind([this](const Reply& reply) { show(reply); }));
//
// A copy or a moved-to object starts a life of its own.
class Lifetime {
 public:
  Lifetime() = default;
  Lifetime(const Lifetime&) : Lifetime() {}
  Lifetime& operator=(const Lifetime&) { return *this; }

  template <class Callback>
  auto bind(Callback callback) const {
    return [alive = std::weak_ptr<const bool>(alive_),
            callback = std::move(callback)](auto&&... args) mutable {
      if (const auto hold = alive.lock()) callback(std::forward<decltype(args)>(args)...);
    };
  }
  // Ends all callbacks bound so far; the owner lives on.
  void renew() { alive_ = std::make_shared<const bool>(true); }

 private:
  std::shared_ptr<const bool> alive_ = std::make_shared<const bool>(true);
};

}  // namespace engine
