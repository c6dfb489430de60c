#include "engine/base/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <system_error>

namespace engine {
namespace {

// What `Files` had not written to the end when it was killed, here or in a folder below.
void removeHalfWritten(const std::filesystem::path& folder) {
  std::error_code error, ignored;
  std::filesystem::recursive_directory_iterator entry(folder, error);
  for (; entry != end(entry); entry.increment(error))
    if (entry->is_regular_file(ignored) && entry->path().extension() == ".new")
      std::filesystem::remove(entry->path(), ignored);
}

}  // namespace

FolderLock::FolderLock(const std::filesystem::path& folder) {
  std::error_code error;
  std::filesystem::create_directories(folder, error);
  file_ = ::open((folder / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, S_IRUSR | S_IWUSR);
  // Where files cannot be locked at all, the player must still get in.
  taken_ = file_ >= 0 && ::flock(file_, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
  if (!taken_) removeHalfWritten(folder);
}

FolderLock::~FolderLock() {
  if (file_ >= 0) ::close(file_);
}

}  // namespace engine
