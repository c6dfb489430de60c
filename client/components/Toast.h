#pragma once

#include <string_view>

#include "client/core/PicturesAndTexts.h"

namespace client {

struct ToastOptions {
  float size = 20;
  std::optional<Color> color;
  double hold = 0;  // seconds at rest before it fades, at least; a long message rests until read
  Vec2 from = screenCenter;  // where it rises, if there is something to see in the middle
};

// A short message that rises in the middle of the screen, above everything, and fades. A new one
// takes the place of the one that shows.
void Tips(std::string_view text, const ToastOptions& options = {});
void ImgTips(std::string_view picture);  // a picture in place of the text

}  // namespace client
