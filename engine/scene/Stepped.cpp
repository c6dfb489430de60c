/*
 * Enters each object in the engine's list and leaves a null in its place when it ends, so the
 * other entries keep their indices.
 */
#include "engine/scene/Stepped.h"

#include <algorithm>

#include "engine/Engine.h"

namespace engine {

Stepped::Stepped() { Engine::current().stepped_.push_back(this); }

Stepped::~Stepped() {
  // Without a running engine there is no list to leave.
  if (!Engine::runs()) return;
  auto& all = Engine::current().stepped_;
  std::replace(all.begin(), all.end(), this, static_cast<Stepped*>(nullptr));
}

}  // namespace engine
