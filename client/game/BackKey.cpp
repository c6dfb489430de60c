#include "client/game/BackKey.h"

#include "client/game/Game.h"

namespace client {
namespace {
constexpr double delaySeconds = 0.5;
}

BackKey::~BackKey() {
  if (Engine::runs()) Engine::current().onBack = nullptr;
}

void BackKey::listen(std::function<void()> pressed) {
  if (surroundings().platform != Platform::phone) return;
  timer_ = Engine::current().timers.after(
      delaySeconds, [pressed = std::move(pressed)] { Engine::current().onBack = pressed; });
}

}  // namespace client
