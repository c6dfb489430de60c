#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Node.h"

namespace engine {

// The root of what is on the screen.
class Scene : public Node {
 public:
  Scene() { setSize(designSize); }

 private:
  friend class SceneStack;
  using Node::setOnScene;
};

// Which scene runs. Only the top one is stepped, drawn and touched. Changes come at once; a
// replaced scene is cleaned up, one beneath a pushed scene rests until it is on top again.
class SceneStack {
 public:
  ~SceneStack();

  // Runs the first scene, or pushes when one runs.
  void run(std::shared_ptr<Scene> scene);
  void push(std::shared_ptr<Scene> scene);
  void replace(std::shared_ptr<Scene> scene);
  void pop();
  void clear();

  std::shared_ptr<Scene> running() const { return scenes_.empty() ? nullptr : scenes_.back(); }

 private:
  void end();

  std::vector<std::shared_ptr<Scene>> scenes_;
};

}  // namespace engine
