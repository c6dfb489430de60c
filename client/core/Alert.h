#pragma once

#include <functional>
#include <string>

namespace client {

// A message that must be read, above everything. Both its buttons lead on to the same: again, or
// out.
void alert(const std::string& message, std::function<void()> then = nullptr);
// A question before something is spent or lost: what follows happens when the player agrees.
void confirm(const std::string& question, std::function<void()> then);

}  // namespace client
