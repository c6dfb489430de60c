#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "gallery/Stage.h"

namespace gallery {

// Opens every screen of the game, saves a picture of each and reports what is wrong with what it
// sees: a picture that is missing, a text that does not fit its box, an error in the log, a screen
// that does not open, a button that nobody can tap. `feature` goes to the stops of one file alone:
// "Hero" for those of HeroStops.cpp.
std::vector<std::string> tour(Stage& stage, const std::filesystem::path& out,
                              std::string_view feature = "");
std::vector<std::string_view> tourFeatures();

}  // namespace gallery
