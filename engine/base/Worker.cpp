#include "engine/base/Worker.h"

#include <utility>

#include "engine/base/Log.h"

namespace engine {
namespace {

void run(const std::function<void()>& job) {
  try {
    job();
  } catch (const std::exception& error) {
    log::error("background work: {}", error.what());
  }
}

}  // namespace

Worker::~Worker() {
  {
    const std::lock_guard lock(guard_);
    ending_ = true;
  }
  news_.notify_one();
  if (thread_.joinable()) thread_.join();
}

void Worker::add(std::function<void()> job) {
  if (atOnce_) return run(job);
  {
    const std::lock_guard lock(guard_);
    jobs_.push_back(std::move(job));
  }
  if (!thread_.joinable()) thread_ = std::thread([this] { work(); });
  news_.notify_one();
}

void Worker::work() {
  std::unique_lock lock(guard_);
  while (true) {
    news_.wait(lock, [this] { return ending_ || !jobs_.empty(); });
    if (ending_) return;
    auto job = std::move(jobs_.front());
    jobs_.pop_front();
    lock.unlock();
    run(job);
    job = nullptr;  // what it held may ask for more work at its end
    lock.lock();
  }
}

}  // namespace engine
