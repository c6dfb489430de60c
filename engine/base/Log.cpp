#include "engine/base/Log.h"

#include <cstdio>
#include <mutex>
#include <utility>

namespace engine::log {
namespace {

void toStandardError(Level level, std::string_view text) {
  static constexpr const char* names[] = {"info", "warning", "error"};
  fmt::print(stderr, "{}: {}\n", names[static_cast<int>(level)], text);
}

// Loaders and sockets log from worker threads.
std::mutex guard;

Sink& current() {
  static Sink sink = toStandardError;
  return sink;
}

}  // namespace

Sink setSink(Sink sink) {
  std::lock_guard lock(guard);
  return std::exchange(current(), sink ? std::move(sink) : Sink(toStandardError));
}

void write(Level level, std::string_view text) {
  std::lock_guard lock(guard);
  current()(level, text);
}

}  // namespace engine::log
