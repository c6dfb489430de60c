#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Where the program finds its data and keeps its own files. Shipped files are found by a relative
// name through search paths, so that an updated copy can take the place of a shipped one; the
// writable folder is addressed directly.
//
// Names may come from a server, so no name leads out of its folder: absolute names, ".." and links
// that lead outside are refused. The exact case of a name counts everywhere.
class Files {
 public:
  explicit Files(std::filesystem::path writableFolder);

  // Folders are asked in the order in which they were added. One that does not exist yet may appear
  // later.
  void addSearchPath(std::filesystem::path folder);

  // The file that `name` stands for, or nothing. A leading "res/" is dropped first, then the name
  // is tried as written.
  std::optional<std::filesystem::path> find(std::string_view name) const;
  std::optional<std::string> read(std::string_view name) const;

  const std::filesystem::path& writableFolder() const { return writable_; }
  std::optional<std::string> readOwn(std::string_view name) const;
  // Replaces the file whole: a kill at any moment leaves the old text or the new one. False when
  // anything failed. Only the owner can read what is written.
  bool writeOwn(std::string_view name, std::string_view text) const;
  // Renames the file to "<name>.broken", so that a person can look at what could not be read.
  bool setAsideOwn(std::string_view name) const;
  bool makeFolder(std::string_view name) const;

 private:
  std::optional<std::filesystem::path> own(std::string_view name) const;

  std::filesystem::path writable_;
  std::vector<std::filesystem::path> searchPaths_;
};

// For names that hold text from outside: letters, digits, "_" and "-" are safe, at most 64 of them.
bool isSafeFileName(std::string_view part);
// The first 64 bytes of `part`, with "%XX" for those that are not safe.
std::string safeFileName(std::string_view part);

std::optional<std::string> readWholeFile(const std::filesystem::path& file);

}  // namespace engine
