/*
 * Keeps the scenes in a list whose last entry runs. Pushing puts the former top to rest, popping
 * wakes the one beneath, and replacing leaves those beneath at rest.
 */
#include "engine/scene/Scene.h"

#include "engine/Engine.h"

namespace engine {

SceneStack::~SceneStack() { clear(); }

void SceneStack::run(std::shared_ptr<Scene> scene) { push(std::move(scene)); }

void SceneStack::push(std::shared_ptr<Scene> scene) {
  if (const auto resting = running()) {
    Engine::current().touches.lose();  // the finger will be lifted over the new scene
    resting->setOnScene(false);
  }
  scenes_.push_back(scene);
  scene->setOnScene(true);
}

void SceneStack::replace(std::shared_ptr<Scene> scene) {
  end();
  scenes_.push_back(scene);
  scene->setOnScene(true);
}

void SceneStack::pop() {
  end();
  if (const auto next = running()) next->setOnScene(true);
}

void SceneStack::clear() {
  while (!scenes_.empty()) end();
}

void SceneStack::end() {
  if (scenes_.empty()) return;
  // Taken off the list before its exit hooks run, so running() no longer returns it; this pointer
  // keeps it alive until its children are gone.
  const auto ended = std::move(scenes_.back());
  scenes_.pop_back();
  if (ended->isOnScene()) ended->setOnScene(false);
  ended->cleanUp();
  ended->removeChildren();
}

}  // namespace engine
