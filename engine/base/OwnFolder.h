#pragma once

#include <filesystem>
#include <string_view>

namespace engine {

// Where a program keeps what belongs to this user: never a place where others can write.
std::filesystem::path ownFolder(std::string_view program);

}  // namespace engine
