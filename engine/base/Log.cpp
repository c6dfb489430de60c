#include "engine/base/Log.h"

#include <cstdio>
#include <mutex>
#include <string>
#include <utility>

namespace engine::log {
namespace {

// What comes from outside may end up in the log: it must neither steer the terminal nor pass for a
// line of ours.
std::string harmless(std::string_view text) {
  std::string shown;
  for (const char c : text) {
    if (static_cast<unsigned char>(c) < ' ' || c == '\x7f') {
      shown += fmt::format("\\x{:02x}", static_cast<unsigned char>(c));
    } else {
      shown += c;
    }
  }
  return shown;
}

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
  current()(level, harmless(text));
}

}  // namespace engine::log
