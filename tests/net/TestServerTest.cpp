#include <gtest/gtest.h>

#include "testserver/TestServer.h"

namespace testserver {

TEST(TestServerTest, KeepsItsPlayersInAFile) {
  const auto folder =
      std::filesystem::temp_directory_path() / ("server" + std::to_string(getpid()));
  const engine::ManualClock clock;
  Json last;
  TestServer::Client client{.send = [&](const Json& message) { last = message; }};
  const Json login{{"act", "User.login"}, {"dt", {{"uid", "u1"}, {"sid", "d1"}}}};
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

}  // namespace testserver
