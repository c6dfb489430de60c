#pragma once

#include <memory>

#include "engine/base/Clock.h"

namespace testserver {

// The test server on real ports of this machine: the game server with its frames, and beside it the
// web API and the partner's service over HTTP. Runs on a thread of its own until it is destroyed.
class Sockets {
 public:
  explicit Sockets(const engine::Clock& clock, int gamePort = 0, int webPort = 0);
  ~Sockets();
  Sockets(const Sockets&) = delete;
  Sockets& operator=(const Sockets&) = delete;

  int gamePort() const;
  int webPort() const;
  void wait();  // until it is stopped from outside

 private:
  struct State;
  std::unique_ptr<State> state_;
};

}  // namespace testserver
