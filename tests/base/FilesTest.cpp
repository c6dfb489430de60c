#include "engine/base/Files.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>

#include "engine/base/FolderLock.h"

namespace engine {
namespace fs = std::filesystem;

class FilesTest : public testing::Test {
 protected:
  FilesTest() { fs::create_directories(shipped_), fs::create_directories(updated_); }
  ~FilesTest() override { fs::remove_all(folder_); }

  static void put(const fs::path& file, std::string_view text) {
    fs::create_directories(file.parent_path());
    std::ofstream(file) << text;
  }

  fs::path folder_ = fs::temp_directory_path() / ("files-" + std::to_string(getpid()));
  fs::path shipped_ = folder_ / "shipped";
  fs::path updated_ = folder_ / "updated";
  Files files_{folder_ / "own"};
};

TEST_F(FilesTest, UpdatedCopyWinsAndLeadingResIsDropped) {
  files_.addSearchPath(updated_);
  files_.addSearchPath(shipped_);
  put(shipped_ / "a.png", "old");
  EXPECT_EQ(files_.read("res/a.png"), "old");
  put(updated_ / "a.png", "new");
  EXPECT_EQ(files_.read("a.png"), "new");
  EXPECT_EQ(files_.find("res/a.png"), files_.find("a.png"));
  put(shipped_ / "res/only.png", "as written");
  EXPECT_EQ(files_.read("res/only.png"), "as written");
  EXPECT_FALSE(files_.read("A.png"));
}

TEST_F(FilesTest, NoNameLeadsOutOfItsFolder) {
  files_.addSearchPath(shipped_);
  put(folder_ / "secret", "x");
  fs::create_symlink(folder_ / "secret", shipped_ / "link");
  const std::string names[] = {
      "../secret", "a/../../secret", (folder_ / "secret").string(), "link", "", "."};
  for (const std::string& name : names) {
    EXPECT_FALSE(files_.find(name)) << name;
  }
  EXPECT_FALSE(files_.writeOwn("../secret", "y"));
  EXPECT_FALSE(files_.readOwn("../secret"));
  EXPECT_EQ(readWholeFile(folder_ / "secret"), "x");
}

TEST_F(FilesTest, KillDuringWritingLosesNothing) {
  const std::string old(300'000, 'a');
  const std::string fresh(400'000, 'b');
  for (int round = 0; round < 200; ++round) {
    ASSERT_TRUE(files_.writeOwn("record", old));
    const pid_t writer = fork();
    if (writer == 0) {
      while (true) files_.writeOwn("record", fresh);
    }
    usleep(round * 20);
    kill(writer, SIGKILL);
    waitpid(writer, nullptr, 0);
    const auto found = files_.readOwn("record");
    ASSERT_TRUE(found == old || found == fresh) << "round " << round;
  }
}

TEST_F(FilesTest, TwoWritersNeverMixTheirTexts) {
  const std::string ours(300'000, 'a');
  const std::string theirs(400'000, 'b');
  const pid_t other = fork();
  if (other == 0) {
    while (true) files_.writeOwn("record", theirs);
  }
  for (int round = 0; round < 200; ++round) {
    EXPECT_TRUE(files_.writeOwn("record", ours));
    const auto found = files_.readOwn("record");
    if (found == ours || found == theirs) continue;
    ADD_FAILURE() << "round " << round;
    break;
  }
  kill(other, SIGKILL);
  waitpid(other, nullptr, 0);
}

TEST_F(FilesTest, AFolderBelongsToOneProcessUntilItEnds) {
  const fs::path half[] = {folder_ / "own/record.1-1.new", folder_ / "own/server/u1.1-2.new"};
  for (const fs::path& file : half) put(file, "half");
  put(folder_ / "own/record", "whole");
  {
    const FolderLock first(folder_ / "own");
    EXPECT_FALSE(first.takenByAnother());
    for (const fs::path& file : half) EXPECT_FALSE(fs::exists(file)) << file;
    EXPECT_TRUE(FolderLock(folder_ / "own").takenByAnother());
  }
  EXPECT_FALSE(FolderLock(folder_ / "own").takenByAnother());
  EXPECT_EQ(files_.readOwn("record"), "whole");
}

TEST_F(FilesTest, FailedWriteIsReported) {
  EXPECT_FALSE(files_.writeOwn("no such folder/record", "x"));
  EXPECT_TRUE(files_.makeFolder("deep/er"));
  EXPECT_TRUE(files_.writeOwn("deep/er/record", "x"));
}

TEST(SafeFileName, KeepsOnlyHarmlessCharacters) {
  EXPECT_EQ(safeFileName("player_8-A"), "player_8-A");
  EXPECT_EQ(safeFileName("../a"), "%2E%2E%2Fa");
}

}  // namespace engine
