#include <gtest/gtest.h>

#include "client/tables/StaticData.h"
#include "tests/Shipped.h"
#include "testserver/TestServer.h"
#include "testserver/WebApi.h"

namespace testserver {

class TestServerTest : public testing::Test {
 protected:
  TestServerTest() { files.addSearchPath(shippedRoot() / "res"); }

  engine::Files files{shippedRoot()};
  client::StaticTables tables{files};
  const engine::ManualClock clock;
  Json last;
  Client client{.send = [this](const Json& message) { last = message; }, .close = [] {}};
  const Json login{{"act", "User.login"},
                   {"dt", {{"uid", "u1"}, {"sid", "d1"}, {"tk", TestServer::tokenOf("u1")}}}};
};

TEST_F(TestServerTest, ServesOnlyWhoHasLoggedIn) {
  TestServer server(clock);
  server.letIn("u1@d1");
  const auto says = [&](const Json& request) {
    server.receive(client, request);
    return last["act"].get<std::string>() + " " + last["rc"].dump();
  };
  EXPECT_EQ(says({{"act", "User.resumePower"}}), "error 3002");
  EXPECT_EQ(says({{"act", "User.login"}, {"dt", {{"uid", "u1"}, {"tk", "guessed"}}}}),
            "error -1000");
  EXPECT_EQ(says({{"act", "User.resumePower"}}), "error 3002");
  EXPECT_EQ(says({{"act", "No.such"}}), "error 3001");
  server.receive(client, login);
  EXPECT_EQ(says({{"act", "User.resumePower"}}), "User.resumePowerRq 1000");
  EXPECT_EQ(says({{"act", "Scene.loadScenes"}}), "Scene.loadScenesRq 1000");
  EXPECT_EQ(last["dt"]["us"].size(), 9U);  // six chapters and three harder ones
}

TEST_F(TestServerTest, KeepsItsPlayersInAFile) {
  const auto folder =
      std::filesystem::temp_directory_path() / ("server" + std::to_string(getpid()));
  {
    TestServer server(clock);
    server.keepIn(folder);
    server.receive(client, login);
    EXPECT_EQ(last["rc"], 2001);
    server.receive(client, {{"act", "User.create"}, {"dt", {{"sh", 2}, {"rn", "小砚"}}}});
    EXPECT_EQ(last["dt"]["uinfo"]["un"], "小砚");
  }
  TestServer server(clock);
  server.keepIn(folder);
  server.receive(client, login);
  EXPECT_EQ(last["act"], "User.pushNotifications");
  EXPECT_EQ(server.player("u1@d1").user.username, "小砚");
  EXPECT_EQ(server.player("u1@d1").heroes.size(), 1U);
  std::filesystem::remove_all(folder);
}

TEST(PartnerTest, ABoundAccountIsKnownAtTheNextStart) {
  const auto folder =
      std::filesystem::temp_directory_path() / ("partner" + std::to_string(getpid()));
  {
    Partner partner;
    partner.keepIn(folder);
    partner.call({{"javaMethodId", 2}});
    partner.call(
        {{"javaMethodId", 4}, {"userId", "u1"}, {"newUserName", "yun"}, {"newPassword", "abc"}});
  }
  Partner partner;
  partner.keepIn(folder);
  const auto userOf = [&partner](const char* name) {
    return partner.call({{"javaMethodId", 3}, {"userName", name}, {"password", "abc"}})["userId"];
  };
  EXPECT_EQ(userOf("yun"), "u1");
  partner.call({{"javaMethodId", 6}, {"userName", "meng"}, {"password", "abc"}});
  EXPECT_EQ(userOf("meng"), "u2");  // a new account is a new player
  std::filesystem::remove_all(folder);
}

}  // namespace testserver
