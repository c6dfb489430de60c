#pragma once

#include <string>

#include "engine/graphics/PictureLoader.h"

namespace client {

// All pictures that a layout names, for screens that must not wait for one when they open.
engine::PictureLoader::Find picturesOf(std::string uiName);

}  // namespace client
