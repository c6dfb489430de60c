#pragma once

#include <string>
#include <vector>

#include "engine/base/Literal.h"
#include "engine/graphics/Geometry.h"

namespace client {

// A layout file with other places: first those of the pictures, then those of the texts, from the
// middle of the screen. Everything else in the rows is written as it was, fields that nobody knows
// included; only comments are lost.
std::string writeLayout(const engine::LiteralModule& layout,
                        const std::vector<engine::Vec2>& places);

}  // namespace client
