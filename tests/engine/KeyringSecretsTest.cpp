#include "engine/platform/KeyringSecrets.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>

namespace engine {
namespace fs = std::filesystem;

// A keyring in a file, as the desktop's library offers it, that cannot be reached at first.
TEST(KeyringSecrets, AKeyringThatDidNotAnswerIsAskedAgain) {
  const fs::path folder = fs::temp_directory_path() / ("keyring-" + std::to_string(getpid()));
  std::ofstream(folder) << "in the way";
  setenv("SECRET_BACKEND", "file", 1);
  setenv("SECRET_FILE_TEST_PATH", (folder / "ring").c_str(), 1);
  setenv("SECRET_FILE_TEST_PASSWORD", "x", 1);
  setenv("DBUS_SESSION_BUS_ADDRESS", "unix:path=/nowhere", 1);

  KeyringSecrets secrets("/home/a", std::chrono::seconds(0));
  EXPECT_FALSE(secrets.put("password", "abc"));
  EXPECT_EQ(secrets.get("password"), "abc") << "for this run";
  fs::remove(folder);
  EXPECT_TRUE(secrets.put("password", "abc"));
  EXPECT_EQ(KeyringSecrets("/home/a").get("password"), "abc") << "for the next";
  EXPECT_FALSE(KeyringSecrets("/home/b").get("password")) << "of another player on this machine";
  secrets.remove("password");
  EXPECT_FALSE(KeyringSecrets("/home/a").get("password"));
  fs::remove_all(folder);
}

}  // namespace engine
