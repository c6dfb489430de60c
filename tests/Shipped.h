#pragma once

#include <filesystem>

// The shipped root of the build that a program belongs to: it lies beside the program's folder.
inline std::filesystem::path shippedRoot() {
  return std::filesystem::canonical("/proc/self/exe").parent_path().parent_path() / "root";
}
