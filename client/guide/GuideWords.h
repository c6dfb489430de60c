#pragma once

#include <string>
#include <string_view>

namespace client {

// What the guide says, by its key: "UserGuide_normal_fight_guide1". Empty when there is none.
std::string guideWords(std::string_view key);

}  // namespace client
