#include <gtest/gtest.h>

#include <cmath>

#include "client/events/StoneShopRequests.h"
#include "client/store/PlayerState.h"
#include "tests/Shipped.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

// What a hundred ingots bring at a step.
struct Worth {
  double gems = 0;  // in those of the first level
  double pills = 0;
};

class GemAltarTest : public testing::Test {
 protected:
  static engine::Files shipped() {
    engine::Files all{shippedRoot()};
    all.addSearchPath(shippedRoot() / "res");
    return all;
  }
  GemAltarTest() {
    server.letIn("@d1");
    server.receive(client, {{"act", "User.login"}, {"dt", {{"tk", TestServer::tokenOf("")}}}});
  }

  client::Prayed prayWithOnlyThatStepOpen(int step) {
    const Json open = Json::array({{{"g", step}}});
    readSent({{"gemAltar", {{"altar", {{"os", open}}}}}}, server.player("@d1").parts);
    server.player("@d1").user.gold = 1000;
    server.receive(client, {{"act", "Gem.open"}, {"dt", {{"groups", step}}}});
    return client::readRecord<client::Prayed>(answer["dt"]);
  }
  Worth worthOf(int step) {
    constexpr int prayers = 2000;
    Worth sum;
    for (int i = 0; i < prayers; ++i) {
      const auto* gem = client::DataManager::getStoneById(prayWithOnlyThatStepOpen(step).gem);
      sum.gems += std::pow(4, gem->level - 1);
      sum.pills += gem->sellPrice;
    }
    const double spent = prayers * (1000.0 - server.player("@d1").user.gold) / 100;
    return {sum.gems / spent, sum.pills / spent};
  }

  engine::Files files = shipped();
  client::StaticTables tables{files};
  const engine::ManualClock clock;
  TestServer server{clock};
  Json answer;
  Client client{.send =
                    [this](const Json& said) {
                      if (said["act"] == "Gem.openRq") answer = said;
                    },
                .close = [] {}};
};

TEST_F(GemAltarTest, DearerStepsAreWorthTheirPriceButNoneByFar) {
  const Worth first = worthOf(1);
  Worth before = first;
  for (int step = 2; step <= 5; ++step) {
    const Worth now = worthOf(step);
    EXPECT_GT(now.gems, before.gems) << step;
    EXPECT_GT(now.pills, before.pills) << step;
    EXPECT_LT(now.gems, 10 * first.gems) << step;
    EXPECT_LT(now.pills, 10 * first.pills) << step;
    before = now;
  }
}

}  // namespace
}  // namespace testserver
