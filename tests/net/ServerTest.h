#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "client/tables/StaticData.h"
#include "tests/Shipped.h"
#include "testserver/TestServer.h"

namespace testserver {

// A server over the shipped tables. Its clock is moved by hand.
class ServerTest : public testing::Test {
 protected:
  ServerTest() { files.addSearchPath(shippedRoot() / "res"); }

  engine::Files files{shippedRoot()};
  client::StaticTables tables{files};
  engine::ManualClock clock;
  TestServer server{clock};
};

// And somebody who plays there: he has come some way and owns something of everything.
class OnePlayer : public ServerTest {
 protected:
  OnePlayer() { ask("User.login", {{"tk", TestServer::tokenOf("")}}); }

  // What came with the answer; news stand beside it in `heard`.
  const Json& ask(const std::string& act, const Json& dt = nullptr) {
    heard.clear();
    server.receive(client, {{"act", act}, {"dt", dt}});
    const auto answer = std::ranges::find(
        heard, act + "Rq", [](const Json& one) -> std::string { return one["act"]; });
    EXPECT_NE(answer, heard.end()) << act;
    if (answer == heard.end()) return heard.emplace_back();
    code = (*answer)["rc"];
    return (*answer)["dt"];
  }

  Player& player = server.letIn("@d1");
  int code = 0;  // of the last answer
  std::vector<Json> heard;
  Client client{.send = [this](const Json& message) { heard.push_back(message); }, .close = [] {}};
};

}  // namespace testserver
