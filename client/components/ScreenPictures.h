#pragma once

#include <string>

#include "engine/graphics/PictureLoader.h"

namespace client {

// All pictures that a layout names, for screens that must not wait for one when they open.
engine::PictureLoader::Find picturesOf(std::string uiName);
// Those of an effect of the screens.
engine::PictureLoader::Find picturesOfEffect(int effectId);

}  // namespace client
