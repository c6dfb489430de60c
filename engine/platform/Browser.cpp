#include "engine/platform/Browser.h"

#include <SDL.h>

#include "engine/base/Log.h"

namespace engine {

void openInBrowser(const std::string& address) {
  if (SDL_OpenURL(address.c_str()) != 0) log::warning("no browser: {}", SDL_GetError());
}

}  // namespace engine
