#pragma once

#include <string>
#include <string_view>

// What players write to each other travels with the five signs of markup written as entities, so
// that no screen on the way takes them for markup.
namespace client {

std::string toEntities(std::string_view typed);
std::string fromEntities(std::string_view sent);  // once: what was typed as an entity stays one

}  // namespace client
