#pragma once

#include <string>

namespace engine {

// A box of the platform, for what must be said before a window can open.
void showMessage(const std::string& title, const std::string& text);

}  // namespace engine
