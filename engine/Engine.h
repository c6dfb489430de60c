#pragma once

#include <memory>

#include "engine/actions/RunningActions.h"
#include "engine/audio/Audio.h"
#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/base/Mailbox.h"
#include "engine/base/Random.h"
#include "engine/base/Worker.h"
#include "engine/graphics/Fonts.h"
#include "engine/graphics/Pictures.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Timers.h"

namespace engine {

class EditBox;
class Renderer;
class Stepped;

// One running engine: the services that nodes stand on, and the order of a tick. There is one at a
// time; nodes reach it through `Engine::current()`. It needs no window: the platform's Window
// drives it on a screen, a test by hand.
//
//   Files files(folder);
//   SystemClock clock;
//   Engine engine(files, clock);
//   engine.scenes.run(std::make_shared<MyScene>());
//   engine.step(1.0 / 30);
class Engine {
 public:
  Engine(const Files& files, const Clock& clock);
  ~Engine();
  Engine(const Engine&) = delete;

  // The engine that runs.
  static Engine& current();
  // What ends after the engine has nothing to sign off from.
  static bool runs();

  const Files& files;
  const Clock& clock;
  Random random;
  Mailbox mail;
  Worker worker;
  Timers timers;
  Motion motion;
  Pictures pictures;
  Fonts fonts;
  Audio audio;
  TouchDispatcher touches;
  SceneStack scenes;
  std::weak_ptr<EditBox> edited;  // what typed text goes to

  // One tick: touches and keys, delivered results, timers, actions, skeletons and particles, then
  // the clean-up. `dt` is clamped to 0 ... 0.1 s, the same for all that moves.
  void step(double dt);
  // Draws the running scene.
  void draw(Renderer& renderer, Size framebuffer);

  // Runs after the present tick: ending or restarting the game may be asked in any callback.
  void atEndOfTick(std::function<void()> work);
  // How many ticks have begun. What starts in a tick gets its first time in the next.
  long tick() const { return timers.tick(); }

  // Android's back key, and Escape where the game allows it.
  std::function<void()> onBack;

 private:
  friend class Stepped;

  std::vector<Stepped*> stepped_;  // null where one ended in the midst of a tick
  std::vector<std::function<void()>> endOfTick_;
};

}  // namespace engine
