#pragma once

#include <functional>
#include <mutex>
#include <vector>

namespace engine {

// How results reach the game's thread. Workers (sockets, downloads, loaders) post a callback; the
// engine runs what has arrived once in each tick, in order. What is posted while it delivers comes
// in the next tick.
class Mailbox {
 public:
  void post(std::function<void()> delivery);
  void deliver();

 private:
  std::mutex guard_;
  std::vector<std::function<void()>> waiting_;
  std::vector<std::function<void()>> delivering_;  // kept for its memory
};

}  // namespace engine
