#pragma once

#include <string>

namespace engine {

// In the browser that the player uses. Whoever calls has looked at the address.
void openInBrowser(const std::string& address);

}  // namespace engine
