#pragma once

#include <string>

#include "client/core/Engine.h"

// The words and colours of quality, 0 (white) to 9 (red diamond).
namespace client {

std::string qualityWord(int quality);  // empty when there is no such quality
Color qualityColor(int quality);
// Which frame and ground a card or icon of that quality has, 0 to 5; qualities that do not exist
// count as 0.
int qualityFrameIndex(int quality);

}  // namespace client
