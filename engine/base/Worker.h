#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

namespace engine {

// Does work beside the game, one job after the other. Jobs hand their results back through the
// Mailbox. What has not begun when the worker ends is dropped.
class Worker {
 public:
  ~Worker();

  void add(std::function<void()> job);
  // For tests: jobs are done inside `add`, so that nothing depends on how fast the machine is.
  void workAtOnce(bool atOnce = true) { atOnce_ = atOnce; }

 private:
  void work();

  std::mutex guard_;
  std::condition_variable news_;
  std::deque<std::function<void()>> jobs_;
  bool ending_ = false;
  bool atOnce_ = false;
  std::thread thread_;  // started by the first job
};

}  // namespace engine
