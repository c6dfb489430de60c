#pragma once

#include <functional>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// The edge between the engine and the callbacks it runs: touches, timers, actions, messages. An
// error inside a callback ends that callback alone; it is logged and handed to the reporter, and
// the game goes on.
namespace guard {

// Called with a text that names the callback and the error. Replaces the reporter before.
void onError(std::function<void(std::string_view)> report);
void fail(std::string_view where, std::string_view what);

}  // namespace guard

// Runs `callback` and tells whether it came to its end.
template <class Callback, class... Args>
bool guarded(std::string_view where, Callback&& callback, Args&&... args) {
  try {
    std::forward<Callback>(callback)(std::forward<Args>(args)...);
    return true;
  } catch (const std::exception& error) {
    guard::fail(where, error.what());
  } catch (...) {
    guard::fail(where, "unknown error");
  }
  return false;
}

// Tells a listener, if there is one. It may fail, or replace itself.
template <class Listener, class... Args>
void tell(std::string_view where, const Listener& listener, const Args&... args) {
  const Listener told = listener;
  if (told) guarded(where, told, args...);
}

// Tells all of them. They may add others, who hear of the next time.
template <class Listener, class... Args>
void tell(std::string_view where, const std::vector<Listener>& listeners, const Args&... args) {
  const auto all = listeners;
  for (const Listener& listener : all) tell(where, listener, args...);
}

}  // namespace engine
