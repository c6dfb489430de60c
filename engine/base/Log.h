#pragma once

#include <fmt/format.h>

#include <functional>
#include <string_view>

// What the program tells its developers. The shipped game keeps quiet below `warning`; a test may
// listen with a sink of its own. Never log passwords, tokens or the query of a web address.
namespace engine::log {

enum class Level { info, warning, error };
using Sink = std::function<void(Level, std::string_view)>;

// Replaces the sink (standard error at first) and returns the one before.
Sink setSink(Sink sink);
void write(Level level, std::string_view text);

template <class... Args>
void info(fmt::format_string<Args...> text, Args&&... args) {
  write(Level::info, fmt::format(text, std::forward<Args>(args)...));
}
template <class... Args>
void warning(fmt::format_string<Args...> text, Args&&... args) {
  write(Level::warning, fmt::format(text, std::forward<Args>(args)...));
}
template <class... Args>
void error(fmt::format_string<Args...> text, Args&&... args) {
  write(Level::error, fmt::format(text, std::forward<Args>(args)...));
}

}  // namespace engine::log
