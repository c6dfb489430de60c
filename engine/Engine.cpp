#include "engine/Engine.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "engine/base/Guard.h"
#include "engine/controls/EditBox.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Stepped.h"

namespace engine {
namespace {
Engine* running = nullptr;
}

Engine::Engine(const Files& files_, const Clock& clock_)
    : files(files_), clock(clock_), pictures(files, mail, worker), fonts(files), audio(files) {
  if (running) throw std::logic_error("an engine runs already");
  running = this;
  touches.beforeTouch = [this](Vec2 at) {
    const auto box = edited.lock();
    if (!box) return;
    const Size size = box->size();
    if (!Rect{0, 0, size.width, size.height}.contains(box->fromScreen(at))) box->endEditing();
  };
}

Engine::~Engine() {
  scenes.clear();
  running = nullptr;
}

Engine& Engine::current() {
  if (!running) throw std::logic_error("no engine runs");
  return *running;
}

bool Engine::runs() { return running != nullptr; }

void Engine::step(double dt) {
  dt = std::clamp(dt, 0.0, 0.1);
  timers.beginTick();
  if (const auto scene = scenes.running()) touches.step(*scene);
  mail.deliver();
  timers.step(dt);
  motion.step(dt);
  const std::size_t present = stepped_.size();
  for (std::size_t i = 0; i < present; ++i) {
    if (stepped_[i]) guarded("movement", [&] { stepped_[i]->step(dt); });
  }
  std::erase(stepped_, nullptr);
  if (const auto scene = scenes.running()) touches.checkCovers(*scene);
  pictures.endTick();
  for (const auto& work : std::exchange(endOfTick_, {})) guarded("end of tick", work);
}

void Engine::atEndOfTick(std::function<void()> work) { endOfTick_.push_back(std::move(work)); }

void Engine::draw(Renderer& renderer, Size framebuffer) {
  renderer.begin(framebuffer);
  if (const auto scene = scenes.running()) {
    Painter painter(renderer);
    scene->visit(painter);
  }
  renderer.end();
}

}  // namespace engine
