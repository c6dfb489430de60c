#pragma once

#include <string>
#include <vector>

#include "engine/base/Literal.h"
#include "engine/graphics/Geometry.h"

namespace client {

// A layout's text with other places: first those of the pictures, then those of the texts, from the
// middle of the screen. Only the numbers of what was moved change; everything else stays as people
// wrote it.
std::string writeLayout(std::string text, const engine::LiteralModule& layout,
                        const std::vector<engine::Vec2>& places);

}  // namespace client
