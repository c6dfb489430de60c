#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "client/tables/StaticData.h"
#include "tests/Shipped.h"
#include "testserver/CampaignRoad.h"
#include "testserver/Ladder.h"
#include "testserver/TestServer.h"

namespace testserver {

// What some feature keeps of a player.
struct Visits {
  static constexpr const char* key = "visits";
  int count = 0;
};
void fields(client::Fields& field, Visits& visits) { field("count", visits.count); }

class TestServerTest : public testing::Test {
 protected:
  TestServerTest() { files.addSearchPath(shippedRoot() / "res"); }

  engine::Files files{shippedRoot()};
  client::StaticTables tables{files};
  // What came since the last request, as "act code".
  std::vector<std::string> ask(TestServer& server, const std::string& act, const Json& dt = {}) {
    heard.clear();
    server.receive(client, {{"act", act}, {"dt", dt}});
    return heard;
  }

  engine::ManualClock clock;
  Json last;
  std::map<std::string, Json> told;  // the last of each act
  std::vector<std::string> heard;
  Client client{
      .send =
          [this](const Json& message) {
            last = message;
            told[message["act"]] = message.value("dt", Json());
            heard.push_back(message["act"].get<std::string>() + " " + message["rc"].dump());
          },
      .close = [] {}};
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
  EXPECT_EQ(says({{"act", "User.login"}, {"dt", {{"sid", std::string(1000, 'd')}}}}), "error -1000")
      << "it is kept";
  EXPECT_EQ(says({{"act", "User.resumePower"}}), "error 3002");
  EXPECT_EQ(says({{"act", "No.such"}}), "error 3001");
  server.receive(client, login);
  EXPECT_EQ(says({{"act", "User.resumePower"}}), "User.resumePowerRq 1000");
  EXPECT_EQ(says({{"act", "Scene.loadScenes"}}), "Scene.loadScenesRq 1000");
  EXPECT_EQ(last["dt"], client::writeRecord(campaignOf(server.player("u1@d1"))));
  EXPECT_EQ(
      says({{"act", "User.login"}, {"dt", {{"uid", "u2"}, {"tk", TestServer::tokenOf("u2")}}}}),
      "User.loginRq 2001");
  EXPECT_EQ(says({{"act", "Activity.receiveVipGiftBag"}}), "error 3002") << "he has no name yet";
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
    EXPECT_EQ(told["User.pushUserData"]["uinfo"]["un"], "小砚");
    server.player("u1@d1").part<Visits>().count = 2;
    server.receive(client, {{"act", "System.ack"}});
  }
  TestServer server(clock);
  server.keepIn(folder);
  server.receive(client, login);
  EXPECT_TRUE(told.contains("User.pushNotifications"));
  EXPECT_EQ(server.player("u1@d1").user.username, "小砚");
  EXPECT_EQ(server.player("u1@d1").heroes.size(), 1U);
  server.receive(client, {{"act", "System.ack"}});  // kept though nobody has asked for it
  EXPECT_EQ(server.player("u1@d1").part<Visits>().count, 2);
  std::filesystem::remove_all(folder);
}

TEST_F(TestServerTest, PlayersThatCannotBeReadAreNotWrittenOver) {
  const auto folder =
      std::filesystem::temp_directory_path() / ("server" + std::to_string(getpid()));
  const engine::Files kept(folder);
  ASSERT_TRUE(kept.writeOwn("players.json", "{\"u1@d1\": half"));
  ASSERT_TRUE(kept.writeOwn("common.json", R"({"ladder": {"order": ["u1@d1"]}})"));
  TestServer server(clock);
  server.keepIn(folder);
  server.letIn("u2@d1");
  server.receive(client, {{"act", "System.ack"}});
  EXPECT_EQ(kept.readOwn("players.json.broken"), "{\"u1@d1\": half");
  EXPECT_THAT(server.common<LadderBook>().order, testing::IsEmpty()) << "nobody who is gone";
  std::filesystem::remove_all(folder);
}

// The disk was full, and nobody does anything any more.
TEST_F(TestServerTest, WhatCouldNotBeWrittenIsWrittenLater) {
  const auto folder =
      std::filesystem::temp_directory_path() / ("server" + std::to_string(getpid()));
  std::filesystem::create_directories(folder / "players.json");  // nothing can take its place
  TestServer server(clock);
  server.keepIn(folder);
  server.letIn("u1@d1");
  server.receive(client, login);
  std::filesystem::remove(folder / "players.json");
  server.passTime();
  EXPECT_FALSE(std::filesystem::exists(folder / "players.json"));
  clock.advance(10'000);
  server.passTime();
  EXPECT_TRUE(std::filesystem::exists(folder / "players.json"));
  std::filesystem::remove_all(folder);
}

// Whatever an act did before it refused, to whomever.
TEST_F(TestServerTest, ARefusedActChangesNothing) {
  TestServer server(clock);
  Player& player = server.letIn("u1@d1");
  player.user.heroBagLimit = static_cast<int>(player.heroes.size()) + 1;
  server.act("Test.greed", [&server](Player& greedy) {
    greedy.pay({.copper = 10, .things = {{client::ItemType::material, 100006, 1}}});
    ++greedy.part<Visits>().count;
    server.player("u2@d1").user.copper = 7;
    greedy.push("Test.push", Json());
    greedy.give({{client::ItemType::gem, 11003, 1}, {client::ItemType::hero, 1014, 2}});
  });
  server.receive(client, login);
  const Json before = client::writeRecord(player);
  EXPECT_THAT(ask(server, "Test.greed"), testing::ElementsAre("Test.greedRq 2102"));
  EXPECT_EQ(client::writeRecord(player), before);
  EXPECT_EQ(server.player("u2@d1").user.copper, 0);
}

TEST_F(TestServerTest, AFaultInAnActEndsThatActAlone) {
  TestServer server(clock);
  const std::int64_t copper = server.letIn("u1@d1").user.copper;
  server.act("Test.fail", [](Player& player) {
    player.pay({.copper = 10});
    throw std::out_of_range("nothing there");
  });
  server.receive(client, login);
  EXPECT_THAT(ask(server, "Test.fail"), testing::ElementsAre("error 3000"));
  EXPECT_EQ(server.player("u1@d1").user.copper, copper);
}

TEST_F(TestServerTest, AChangedProfileComesBeforeTheAnswer) {
  TestServer server(clock);
  const std::int64_t copper = server.letIn("u1@d1").user.copper;
  server.act("Test.buy", [](Player& player) -> client::Drop {
    player.pay({.copper = 10});
    player.push("Test.push", Json());
    player.pushLater("Test.laterPush", Json());
    return player.give({{client::ItemType::material, 100006, 2},
                        {client::ItemType::equipment, 20013, 1},
                        {client::ItemType::martialSoul, 0, 5}});
  });
  server.receive(client, login);
  EXPECT_THAT(ask(server, "Test.buy"),
              testing::ElementsAre("User.pushUser 1000", "Test.push 1000", "Test.buyRq 1000",
                                   "Test.laterPush 1000"));
  EXPECT_EQ(server.player("u1@d1").user.copper, copper - 10);
  ask(server, "Scene.loadScenes");
  EXPECT_EQ(heard.size(), 1U);
}

TEST_F(TestServerTest, ANewPlayerIsToldWhatWaitsForHim) {
  TestServer server(clock);
  server.receive(client, login);
  ask(server, "User.create", {{"sh", 2}, {"rn", "小砚"}});
  EXPECT_FALSE(told["User.pushNotifications"]["nfs"].empty());
}

TEST_F(TestServerTest, SaysWhatIsLacking) {
  using client::ItemType;
  TestServer server(clock);
  const struct {
    Price price;
    int code;
  } cases[] = {{{.ingots = 1}, 2103},
               {{.copper = 1}, 2104},
               {{.stamina = 1}, 2106},
               {{.martialSouls = 1}, 2101},
               {{.things = {{ItemType::copper, 2, 1}}}, 2104},
               {{.things = {{ItemType::gem, 11003, 1}}}, 2101},
               {{.things = {{ItemType::material, 100006, 1}}}, 2101},
               {{.copper = -5}, 2104}};
  for (const auto& [price, code] : cases) {
    try {
      Player().pay(price);
      ADD_FAILURE() << code;
    } catch (const Refused& refused) {
      EXPECT_EQ(refused.code, code);
    }
  }
}

TEST_F(TestServerTest, MakesTroubleOnPurpose) {
  TestServer server(clock);
  const Player& player = server.letIn("u1@d1");
  const std::int64_t ingots = player.user.gold;
  server.receive(client, login);
  server.mood = {.code = 2002, .codeOf = "User.resumePower"};
  EXPECT_THAT(ask(server, "User.resumePower"), testing::ElementsAre("User.resumePowerRq 2002"));
  EXPECT_EQ(player.user.gold, ingots);  // refused before anything happened
  EXPECT_THAT(ask(server, "Scene.loadScenes"), testing::ElementsAre("Scene.loadScenesRq 1000"));
  server.mood = {.loses = "User.resumePower"};
  EXPECT_THAT(ask(server, "Scene.loadScenes"), testing::ElementsAre("Scene.loadScenesRq 1000"));
  EXPECT_THAT(ask(server, "User.resumePower"), testing::ElementsAre("User.pushUser 1000"));
  EXPECT_LT(player.user.gold, ingots);
  EXPECT_EQ(ask(server, "User.resumePower").back(), "User.resumePowerRq 1000");
}

TEST_F(TestServerTest, WhoeverPlaysCanBecomeAVeteran) {
  TestServer server(clock);
  server.receive(client, login);
  server.receive(client, {{"act", "User.create"}, {"dt", {{"sh", 2}, {"rn", "小砚"}}}});
  server.makeVeterans();
  EXPECT_EQ(told["User.pushUserData"]["uinfo"]["lv"], 60);
  EXPECT_EQ(ask(server, "User.resumePower").back(), "User.resumePowerRq 1000");
}

TEST_F(TestServerTest, StaminaComesWithTime) {
  TestServer server(clock);
  client::UserInfoRecord& user = server.letIn("u1@d1").user;
  server.receive(client, login);
  const auto after = [&](int power, std::int64_t points) {
    user.power = power;
    server.passTime();
    clock.advance(points * user.staminaInterval);
    server.passTime();
    return user.power;
  };
  EXPECT_EQ(after(50, 3), 53);
  EXPECT_EQ(told["User.pushUser"]["uinfo"]["fc"], 53);
  const int most = client::StaticDataManager::staminaLimit(user.level);
  EXPECT_EQ(after(50, 1000), most);
  EXPECT_EQ(after(most + 20, 5), most + 20);
  EXPECT_EQ(after(most - 5, 0), most - 5);  // what was bought beyond the limit did not save up time
}

TEST_F(TestServerTest, NewsRunOverTheScreenNowAndThen) {
  TestServer server(clock);
  server.letIn("u1@d1");
  server.receive(client, login);
  std::vector<int> minutes;
  for (int minute = 0; minute < 30; ++minute) {
    told.clear();
    server.passTime();
    if (told.contains("System.pushMsg")) minutes.push_back(minute);
    clock.advance(60'000);
  }
  EXPECT_THAT(minutes, testing::ElementsAre(2, 12, 22));
}

// By the clock on the wall, also for who is playing.
TEST_F(TestServerTest, ANewDayBeginsAtMidnight) {
  constexpr std::int64_t minute = 60'000, hour = 60 * minute;
  clock.setWall(1'800'000'000'000 / (24 * hour) * 24 * hour + 15 * hour + 59 * minute);  // 23:59
  TestServer server(clock);
  Player& player = server.letIn("u1@d1");
  server.receive(client, login);
  player.today<Visits>().count = player.part<Visits>().count = 3;
  EXPECT_THAT(ask(server, "Scene.loadScenes"), testing::ElementsAre("Scene.loadScenesRq 1000"));
  clock.advance(2 * minute);
  server.passTime();
  EXPECT_TRUE(told.contains("User.pushMidnightData"));
  EXPECT_EQ(player.today<Visits>().count, 0);
  EXPECT_EQ(player.part<Visits>().count, 3);
  told.clear();
  server.moveClock(23 * hour);
  EXPECT_TRUE(told.contains("User.pushUserData")) << "so that they know the time";
  EXPECT_FALSE(told.contains("User.pushMidnightData"));
  server.moveClock(hour);
  EXPECT_THAT(heard, testing::Contains("User.pushMidnightData 1000"));
}

}  // namespace testserver
