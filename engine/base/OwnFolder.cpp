#include "engine/base/OwnFolder.h"

#include <pwd.h>
#include <unistd.h>

#include <cstdlib>
#include <stdexcept>

namespace engine {

std::filesystem::path ownFolder(std::string_view program) {
  const auto named = [](const char* variable) {
    const char* value = std::getenv(variable);
    return std::filesystem::path(value ? value : "");
  };
  if (const auto data = named("XDG_DATA_HOME"); data.is_absolute()) return data / program;
  auto home = named("HOME");
  if (const passwd* user = home.is_absolute() ? nullptr : getpwuid(getuid())) home = user->pw_dir;
  if (!home.is_absolute()) throw std::runtime_error("this user has no home folder");
  return home / ".local/share" / program;
}

}  // namespace engine
