#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <array>

#include "client/store/Tournament.h"
#include "client/tables/StaticData.h"
#include "tests/Shipped.h"
#include "testserver/Mailbox.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::ContestStatusRecord;
using Phase = ContestStatusRecord::Phase;
using Fight = ContestStatusRecord::Fight;

constexpr std::int64_t second = 1000, minute = 60 * second;

class TournamentTest : public testing::Test {
 protected:
  TournamentTest() {
    files.addSearchPath(shippedRoot() / "res");
    for (One& each : players) {
      server.receive(
          each.client,
          {{"act", "User.login"},
           {"dt", {{"uid", each.name}, {"sid", "d1"}, {"tk", TestServer::tokenOf(each.name)}}}});
      server.letIn(each.id()).user.username = each.name;
    }
    moveTo(12, 0);
  }

  struct One {
    std::string name;
    std::string id() const { return name + "@d1"; }
    int code = 0;
    ContestStatusRecord status;
    std::vector<Json> fights;
    std::vector<std::string> messages;
    Client client{.send = [this](const Json& sent) { hear(sent); }, .close = [] {}};

    void hear(const Json& sent) {
      if (sent["act"].get<std::string>().ends_with("Rq")) code = sent["rc"];
      if (sent["act"] == "Contest.pushStatus")
        status = client::readRecord<ContestStatusRecord>(sent["dt"]);
      if (sent["act"] == "Contest.pushBattle") fights.push_back(sent["dt"]);
      if (sent["act"] == "Contest.pushMsg") messages.push_back(sent["dt"]["msg"]);
    }
  };

  void moveTo(int hours, int minutes) {
    const engine::LocalTime now = server.clock().local(server.now());
    const int left = (hours - now.hour) * 60 + minutes - now.minute;
    server.moveClock((left < 0 ? left + 24 * 60 : left) * minute - now.second * second);
  }
  int ask(One& who, const std::string& act, const Json& dt = nullptr) {
    server.receive(who.client, {{"act", act}, {"dt", dt}});
    return who.code;
  }
  // Nobody, or only a stronger one, beats him.
  void setStrength(const One& who, int strength) {
    for (client::HeroRecord& hero : server.player(who.id()).heroes)
      hero.physicalAttack = hero.physicalDefense = hero.life = strength;
  }
  static constexpr int strong = 10'000'000, weak = 1;
  std::vector<std::string> mailsOf(const One& who) {
    std::vector<std::string> found;
    for (const auto& mail : server.player(who.id()).part<Mailbox>().mails)
      if (mail.title == "群英会奖励") found.push_back(mail.content);
    return found;
  }

  engine::Files files{shippedRoot()};
  client::StaticTables tables{files};
  engine::ManualClock clock;
  TestServer server{clock};
  std::array<One, 2> players{One{"甲"}, One{"乙"}};
  One &one = players[0], &other = players[1];
};

TEST_F(TournamentTest, TwoPlayersMeetInOneTournament) {
  for (One& each : players) {
    ask(each, "Contest.enter");
    EXPECT_EQ(each.status.phase, Phase::closed);
    EXPECT_EQ(ask(each, "Contest.reg"), 2001) << "before the sign-up";
    setStrength(each, strong);
  }
  moveTo(12, 10);
  for (One& each : players) EXPECT_EQ(ask(each, "Contest.reg"), 1000);
  EXPECT_EQ(one.status.taken, 2) << "he is told of the other";
  EXPECT_EQ(ask(one, "Contest.reg"), 2003) << "one place is enough";
  moveTo(12, 29);
  EXPECT_EQ(one.status.taken, 32);
  const std::vector<std::pair<int, int>> rounds{{30, 0}, {31, 1}, {35, 1}, {36, 2}, {40, 2},
                                                {41, 3}, {45, 3}, {50, 3}, {51, 4}, {60, 4}};
  for (const auto& [at, round] : rounds) {
    moveTo(12, at);
    EXPECT_EQ(one.status.round, round) << at;
    EXPECT_EQ(one.status.phase, at < 45 ? Phase::groups : Phase::finals) << at;
    const auto left = std::ranges::count_if(
        one.status.players, [&](const auto& player) { return player.lostIn > round; });
    EXPECT_EQ(left, 32 >> round) << at;
  }
  moveTo(13, 1);
  EXPECT_TRUE(one.status.isOver());
  EXPECT_EQ(one.status.players.size(), 32U);

  // Nobody else could stop them, so one has stopped the other.
  const auto shared = std::ranges::find_if(one.fights, [this](const Json& fight) {
    return fight["aun"] == other.name || fight["dun"] == other.name;
  });
  ASSERT_NE(shared, one.fights.end());
  const Json met = *shared;
  EXPECT_TRUE(std::ranges::count(other.fights, met)) << "both have seen the same fight";
  ask(one, "Contest.getReport", {{"tp", 2}, {"aun", met["aun"]}, {"dun", met["dun"]}});
  EXPECT_TRUE(one.fights.back() == met) << "and so it is told again";
  const bool oneWon = met[met["rf"] == 1 ? "aun" : "dun"] == one.name;
  EXPECT_THAT(mailsOf(oneWon ? one : other), testing::Contains(testing::HasSubstr("冠军")));
  EXPECT_THAT(mailsOf(oneWon ? other : one), testing::Not(testing::IsEmpty()));

  moveTo(0, 0);
  EXPECT_EQ(one.status.phase, Phase::closed) << "the next day has its own";
  EXPECT_EQ(one.status.taken, 0);
}

TEST_F(TournamentTest, ALostPlaceCanBeWonBack) {
  moveTo(12, 10);
  ask(one, "Contest.enter");
  ask(one, "Contest.reg");
  EXPECT_EQ(one.status.part, ContestStatusRecord::Part::holder);
  EXPECT_EQ(one.status.fight, Fight::none);
  setStrength(one, weak);
  for (int i = 0; i < 100 && one.status.fight != Fight::lost; ++i) server.moveClock(10 * second);
  ASSERT_EQ(one.status.fight, Fight::lost);
  EXPECT_EQ(one.messages.size(), 1U);
  EXPECT_TRUE(one.status.opponent);
  EXPECT_TRUE(one.fights.empty()) << "he was not called away";
  EXPECT_EQ(ask(one, "Contest.reg"), 2002) << "he rests";

  const auto ingots = server.player(one.id()).user.gold;
  for (int twice = 0; twice < 2; ++twice) EXPECT_EQ(ask(one, "Contest.endCoolTime"), 1000);
  EXPECT_EQ(server.player(one.id()).user.gold, ingots - 20) << "it is paid once";
  setStrength(one, strong);
  EXPECT_EQ(ask(one, "Contest.reg"), 1000);
  EXPECT_EQ(one.status.fight, Fight::won);
  EXPECT_EQ(one.fights.size(), 1U);
  EXPECT_EQ(one.status.taken, 32);
}

TEST_F(TournamentTest, WhoeverIsNotAmongTheBestMayBetOnOneOfFour) {
  ask(one, "Contest.enter");
  ask(other, "Contest.enter");
  moveTo(12, 10);
  setStrength(other, strong);
  ask(other, "Contest.reg");
  moveTo(12, 44);
  EXPECT_EQ(ask(one, "Contest.bet", {{"ind", 1}}), 2003) << "too early";
  moveTo(12, 45);
  EXPECT_TRUE(one.status.betsOpen);
  EXPECT_FALSE(other.status.betsOpen);
  const auto place = [&](bool finalist) {
    return std::ranges::find_if(one.status.players,
                                [&](const auto& player) {
                                  return finalist ? player.name == other.name : player.lostIn < 4;
                                })
        ->place;
  };
  EXPECT_EQ(ask(other, "Contest.bet", {{"ind", place(true)}}), 2004);
  EXPECT_EQ(ask(one, "Contest.bet", {{"ind", place(false)}}), Code::gone);
  const auto copper = server.player(one.id()).user.copper;
  EXPECT_EQ(ask(one, "Contest.bet", {{"ind", place(true)}}), 1000);
  EXPECT_EQ(one.status.backed, place(true));
  EXPECT_EQ(ask(one, "Contest.bet", {{"ind", place(true)}}), 2002);
  EXPECT_EQ(server.player(one.id()).user.copper, copper - 1);
  moveTo(13, 5);
  EXPECT_THAT(mailsOf(one), testing::ElementsAre(testing::HasSubstr("押中冠军")));
}

}  // namespace
}  // namespace testserver
