#include "client/core/ConfigManager.h"
#include "tests/client/ClientTest.h"

namespace client {
namespace {

class ConfigManagerTest : public ClientTest {};

TEST_F(ConfigManagerTest, ABrokenSettingsFileIsKeptAside) {
  game->files.writeOwn("loginInfoTempFile", "{\"userId\": nonsense");
  remake();
  EXPECT_EQ(ConfigManager::getLoginInfoText("userId"), "");
  ConfigManager::saveLoginInfo("userId", "u7");
  EXPECT_EQ(game->files.readOwn("loginInfoTempFile.broken"), "{\"userId\": nonsense");
  remake();
  EXPECT_EQ(ConfigManager::getLoginInfoText("userId"), "u7");
}

// A store that can be locked, as a desktop's keyring.
class LockedSecrets : public engine::MemorySecrets {
 public:
  bool locked = true;
  std::optional<std::string> get(const std::string& name) override {
    return locked ? std::nullopt : MemorySecrets::get(name);
  }
};

TEST_F(ConfigManagerTest, APasswordThatCannotBeReadIsNotForgotten) {
  LockedSecrets store;
  store.put("password", "abc");
  Settings(game->files, store).saveLoginInfo({{"sound", 0}});
  store.locked = false;
  Settings later(game->files, store);
  EXPECT_EQ(later.loginInfo()["password"], "abc");
  later.saveLoginInfo({{"password", nullptr}});
  EXPECT_FALSE(store.get("password"));
}

// A machine without a keyring.
class PassingSecrets : public engine::MemorySecrets {
 public:
  bool put(const std::string& name, const std::string& secret) override {
    return MemorySecrets::put(name, secret) && false;
  }
};

TEST_F(ConfigManagerTest, AnOlderFilesPasswordStaysUntilItIsKeptElsewhere) {
  const auto inFile = [this](const char* text) {
    return game->files.readOwn(Config::loginInfoTempFile)->find(text) != std::string::npos;
  };
  ASSERT_TRUE(game->files.writeOwn(Config::loginInfoTempFile, R"("{\"password\":\"old\"}")"));
  PassingSecrets store;
  Settings settings(game->files, store);
  settings.saveLoginInfo({{"sound", 0}});
  EXPECT_EQ(settings.loginInfo()["password"], "old");
  EXPECT_TRUE(inFile("old"));
  settings.saveLoginInfo({{"password", "new"}});
  EXPECT_FALSE(inFile("new"));
}

// Nobody knows what a guest was given; what people typed is asked for again.
TEST_F(ConfigManagerTest, WithoutAKeyringOnlyAGuestsPasswordOutlivesTheRun) {
  const auto start = [this](const Json& changes) {
    PassingSecrets store;
    Settings settings(game->files, store);
    const Json found = settings.loginInfo();
    settings.saveLoginInfo(changes);
    return found;
  };
  start({{"guest", "g1"}, {"userName", "g1"}, {"password", "made"}, {"sessionId", "s1"}});
  const Json next = start({{"sound", 1}});
  EXPECT_EQ(next["password"], "made");
  EXPECT_FALSE(next.contains("sessionId"));
  start({{"userName", "yun"}, {"password", "typed"}});
  EXPECT_FALSE(start({}).contains("password"));
}

TEST_F(ConfigManagerTest, APlayersOwnSettingsOutliveWhatWasReadBeforeTheLogin) {
  Settings& settings = game->settings;
  settings.savePlayer("", "fight_speed", 0);
  settings.savePlayer("p1", "fight_speed", 3);
  remake();
  EXPECT_EQ(game->settings.player("")["fight_speed"], 0);
  EXPECT_EQ(game->settings.player("p1")["fight_speed"], 3);
  remake();
  game->settings.savePlayer("", "fight_speed", 1);  // chosen before the login: the latest wish
  EXPECT_EQ(game->settings.player("p1")["fight_speed"], 1);
}

}  // namespace
}  // namespace client
