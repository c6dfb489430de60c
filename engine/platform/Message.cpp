#include "engine/platform/Message.h"

#include <SDL.h>

#include <cstdio>

namespace engine {

void showMessage(const std::string& title, const std::string& text) {
  std::fprintf(stderr, "%s\n", text.c_str());
  SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), text.c_str(), nullptr);
}

}  // namespace engine
