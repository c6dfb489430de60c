#pragma once

#include <filesystem>

namespace engine {

// Keeps a folder for one process, until it ends in whatever way. Whoever comes second finds it
// taken and should leave the files there alone.
class FolderLock {
 public:
  explicit FolderLock(const std::filesystem::path& folder);  // made when it is missing
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

  bool takenByAnother() const { return taken_; }

 private:
  int file_ = -1;
  bool taken_ = false;
};

}  // namespace engine
