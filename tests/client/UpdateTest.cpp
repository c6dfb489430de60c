#include <fmt/format.h>
#include <sodium.h>
#include <zip.h>

#include <fstream>
#include <thread>

#include "ClientTest.h"
#include "client/events/LoginEvents.h"
#include "client/game/MainScene.h"
#include "client/native/Jni.h"
#include "client/update/SignedPackage.h"
#include "client/update/VersionCheck.h"

namespace client {
namespace {

namespace fs = std::filesystem;

// Packs and seals updates as their makers do.
class Maker {
 public:
  Maker() {
    EXPECT_GE(sodium_init(), 0);
    crypto_sign_keypair(public_, secret_);
  }
  std::string key() const {
    char hex[2 * sizeof public_ + 1];
    return sodium_bin2hex(hex, sizeof hex, public_, sizeof public_);
  }
  std::string package(const std::vector<std::pair<std::string, std::string>>& files,
                      double version = 3.3, const std::string& linkTo = "") const {
    const fs::path file = fs::temp_directory_path() / ("package" + std::to_string(getpid()));
    zip_t* archive = zip_open(file.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
    const auto add = [archive](const std::string& name, const std::string& text) {
      return zip_file_add(archive, name.c_str(),
                          zip_source_buffer(archive, text.data(), text.size(), 0), 0);
    };
    for (const auto& [name, text] : files) add(name, text);
    const std::string told = fmt::format(R"({{"version": {}}})", version);
    if (version > 0) add("scripts/version.json", told);
    if (!linkTo.empty())
      zip_file_set_external_attributes(archive, static_cast<zip_uint64_t>(add("link", linkTo)), 0,
                                       ZIP_OPSYS_UNIX, 0120777U << 16);
    EXPECT_EQ(zip_close(archive), 0);
    const std::string zipped = *engine::readWholeFile(file);
    fs::remove(file);
    std::string seal(crypto_sign_BYTES, '\0');
    crypto_sign_detached(reinterpret_cast<unsigned char*>(seal.data()), nullptr,
                         reinterpret_cast<const unsigned char*>(zipped.data()), zipped.size(),
                         secret_);
    return seal + zipped;
  }

 private:
  unsigned char public_[crypto_sign_PUBLICKEYBYTES], secret_[crypto_sign_SECRETKEYBYTES];
};

TEST(SignedPackage, BringsAllOrNothing) {
  const fs::path home = fs::temp_directory_path() / ("update" + std::to_string(getpid()));
  const fs::path folder = home / "vuxa";
  fs::create_directories(folder / "res");
  std::ofstream(folder / "res/old.txt") << "old";
  const Maker maker, stranger;
  const UpdateRules rules{.publicKey = maker.key(), .newerThan = 3.2, .folder = folder};
  const std::string good = maker.package({{"res/new.txt", "new"}, {"scripts/a/b.layout", "b"}});

  std::string damaged = good;
  damaged[80] = static_cast<char>(damaged[80] ^ 1);
  const std::string refused[] = {
      damaged,
      stranger.package({{"res/new.txt", "new"}}),
      maker.package({{"res/new.txt", "new"}, {"../outside.txt", "x"}}),
      maker.package({{"/tmp/outside.txt", "x"}}),
      maker.package({{"res/new.txt", "new"}}, 3.3, "/etc"),
      maker.package({{"res/new.txt", "new"}}, 3.2),  // the installed one, served again
      maker.package({{"res/new.txt", "new"}}, 0),
      "",
  };
  for (const std::string& package : refused) {
    EXPECT_FALSE(unpackSigned(package, rules));
    EXPECT_FALSE(fs::exists(folder / "res/new.txt"));
    EXPECT_EQ(engine::readWholeFile(folder / "res/old.txt"), "old");
  }
  EXPECT_FALSE(fs::exists(home / "outside.txt"));

  EXPECT_TRUE(unpackSigned(good, rules));
  EXPECT_EQ(engine::readWholeFile(folder / "res/new.txt"), "new");
  EXPECT_EQ(engine::readWholeFile(folder / "scripts/a/b.layout"), "b");
  EXPECT_EQ(engine::readWholeFile(folder / "res/old.txt"), "old");

  // A kill between the two renames.
  fs::rename(folder, home / "vuxa.old");
  recoverFolder(folder);
  EXPECT_TRUE(fs::exists(folder / "res/new.txt"));
  fs::remove_all(home);
}

class UpdateTest : public ClientTest {
 protected:
  UpdateTest() : ClientTest(Platform::phone) {}
  void offer(const std::string& package, const std::string& version) {
    http.files["package"] = package;
    http.files["version"] = version + "\n";
    web.versions = {{"apkUrl", ""}, {"resUrl", "package"}, {"verUrl", "version"}};
  }
  // Packages are unpacked on a thread, which takes real time.
  bool waitForWorker(const std::function<bool()>& condition) {
    for (int i = 0; i < 5000 && !condition(); ++i) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      ticks(1);
    }
    return condition();
  }
  bool theGameStarts() {
    return waitForWorker([this] {
      return std::dynamic_pointer_cast<MainScene>(game->engine.scenes.running()) != nullptr;
    });
  }
};

TEST_F(UpdateTest, BringsNewFilesAndStartsAgain) {
  const Maker maker;
  updateKey = maker.key();
  offer(maker.package({}), "3.0.3.3");
  remake();
  game->start();
  ticks(5);
  save("update");
  ASSERT_TRUE(waitForWorker([this] { return restarts == 1; }));
  remake();
  EXPECT_EQ(dataVersion(), 3.3);
  game->start(false);
  EXPECT_TRUE(theGameStarts());
}

// It would show old layouts to new screens.
TEST_F(UpdateTest, AnOldUpdateDoesNotCoverAGameThatWasInstalledLater) {
  const double shipped = dataVersion();
  for (const double updated : {shipped + 0.1, shipped}) {
    game->files.makeFolder("vuxa/scripts");
    game->files.writeOwn("vuxa/scripts/version.json", fmt::format(R"({{"version": {}}})", updated));
    game->files.writeOwn("vuxa/scripts/which", "updated");
    remake();
    EXPECT_EQ(game->files.read("which").has_value(), updated > shipped) << updated;
  }
}

TEST_F(UpdateTest, WithoutAKeyNothingIsFetched) {
  offer(Maker().package({}), "3.0.3.3");
  game->start();
  EXPECT_TRUE(theGameStarts());
  EXPECT_TRUE(
      std::ranges::none_of(http.asked, [](const auto& one) { return one.address == "version"; }));
}

TEST_F(UpdateTest, AFailedUpdateDoesNotStandInTheWay) {
  updateKey = Maker().key();
  const struct {
    std::string package, version;
  } cases[] = {{"no package", "3.0.3.3"}, {"", "3.0.3.2"}};  // not signed; the same as installed
  for (const auto& one : cases) {
    offer(one.package, one.version);
    remake();
    game->start();
    EXPECT_TRUE(theGameStarts());
    EXPECT_EQ(restarts, 0);
  }
}

TEST_F(UpdateTest, AnOldPackageAndARefusalDo) {
  web.versions["apkUrl"] = "https://example.com/game";
  web.versions["resUrl"] = "package";
  game->start();
  ASSERT_TRUE(waitFor([this] { return game->engine.scenes.running() != nullptr; }));
  const auto before = draw().data;
  ticks(20);
  save("update_package");
  EXPECT_NE(draw().data, before) << "he sees why it does not go on";
  EXPECT_FALSE(theGameStarts());
  tapAt({400, 104});
  EXPECT_EQ(bridge.asked.back()["javaMethodId"], 8);

  web.versionCode = 2001;
  remake();
  game->start();
  EXPECT_FALSE(theGameStarts());
}

// The server names the address, and the platform opens whatever it gets.
TEST_F(UpdateTest, OnlyWebPagesAreOpened) {
  for (const char* address : {"file:///etc/passwd", "javascript:alert(1)", "--help", ""}) {
    jni::openWebPage(address);
    EXPECT_TRUE(bridge.asked.empty()) << address;
  }
  jni::openWebPage("http://example.com");
  EXPECT_EQ(bridge.asked.size(), 1U);
}

TEST_F(UpdateTest, TheBackKeyAsksOnEachScene) {
  web.versions["apkUrl"] = "https://example.com/game";
  game->start();
  ticks(14);
  EXPECT_FALSE(game->engine.onBack);  // a press may have been meant for the screen before
  ticks(6);
  ASSERT_TRUE(game->engine.onBack);
  game->engine.onBack();
  ticks(1);
  save("update_leave");
  tapAt({602, 378});  // he stays, and the message before him stays, too
  tapAt({400, 104});
  EXPECT_EQ(bridge.asked.back()["javaMethodId"], 8);
  game->startup(false);
  EXPECT_FALSE(game->engine.onBack);
  ticks(20);
  game->engine.onBack();
  EXPECT_TRUE(view("WarnView", ViewType::warn));
}

// Where no button can end the game, the only one there is must lead on.
class StayingUpdateTest : public ClientTest {
 protected:
  StayingUpdateTest() : ClientTest(Platform::ios) {}
};

TEST_F(StayingUpdateTest, ANetworkThatComesBackLetsTheGameBegin) {
  http.fails = true;
  game->start();
  ticks(20);
  http.fails = false;
  tapAt({400, 104});
  EXPECT_TRUE(waitFor([this] { return view("LoginServerView", ViewType::panel) != nullptr; }));
  EXPECT_FALSE(game->engine.onBack);
}

TEST_F(UpdateTest, AlsoWhileTheGameRuns) {
  const Maker maker;
  updateKey = maker.key();
  offer(maker.package({}), "3.0.3.3");
  remake();
  game->start(false);
  ticks(30);
  dispatchEvent(Events::Login_Controller_VersionView_Show);
  ticks(20);
  save("version");
  EXPECT_TRUE(waitForWorker([this] { return restarts == 1; }));

  web.versions["resUrl"] = "";  // nothing new: the game begins again in its place
  dispatchEvent(Events::Login_Controller_LoginProxy_CheckVersion);
  ticks(3);
  EXPECT_TRUE(theGameStarts());
  ticks(60);
}

}  // namespace
}  // namespace client
