#include "client/store/Fights.h"
#include "client/store/PointsMode.h"
#include "tests/net/TwoPlayers.h"
#include "testserver/PointsMode.h"

namespace testserver {
namespace {

using client::ThousandInfoRecord;

class PointsModeTest : public TwoPlayers {
 protected:
  PointsModeTest() { moveTo(9, 0); }

  ThousandInfoRecord infoOf(One& who) {
    ask(who, "OnlyOne.enter");
    return client::readRecord<ThousandInfoRecord>(who.heard["OnlyOne.enterRq"].back()["uinfo"]);
  }
  static std::vector<client::FightResultRecord> fightsOf(One& who) {
    std::vector<client::FightResultRecord> found;
    for (const Json& fight : who.heard["OnlyOne.pushBattle"])
      found.push_back(client::readRecord<client::FightResultRecord>(fight));
    return found;
  }
  auto& packsOf(const One& who) { return server.player(who.id()).part<PointsPlayer>().packs; }
};

TEST_F(PointsModeTest, TwoPlayersMeetInTheQueue) {
  moveTo(10, 0);
  setStrength(one, strong);
  setStrength(other, weak);
  for (One& each : players) ASSERT_EQ(ask(each, "OnlyOne.matcher"), 1000);
  EXPECT_EQ(ask(one, "OnlyOne.matcher"), 2001) << "once is enough";
  EXPECT_EQ(infoOf(one).status, ThousandInfoRecord::Status::queued);
  server.moveClock(4 * second);
  ASSERT_EQ(fightsOf(one).size(), 1U);
  ASSERT_EQ(fightsOf(other).size(), 1U);
  const auto first = fightsOf(one).front(), second = fightsOf(other).front();
  EXPECT_EQ(first.reportData, second.reportData);
  EXPECT_TRUE(first.won()) << "each is told from his own side";
  EXPECT_FALSE(second.won());
  EXPECT_EQ(first.point, 10);
  EXPECT_EQ(second.point, 2);
  EXPECT_EQ(infoOf(one).vigour, 29);
  EXPECT_EQ(infoOf(other).vigourAddSecond, 300);
}

TEST_F(PointsModeTest, WhoLeavesIsNotMatched) {
  moveTo(10, 0);
  for (One& each : players) ask(each, "OnlyOne.matcher");
  ask(one, "OnlyOne.quit");
  server.leave(other.client);
  server.moveClock(minute);
  EXPECT_TRUE(fightsOf(one).empty());
  EXPECT_TRUE(fightsOf(other).empty());
}

TEST_F(PointsModeTest, AWholeDayPaysTheBestAndTheBusy) {
  EXPECT_EQ(ask(one, "OnlyOne.enter"), 2001) << "it is not open yet";
  EXPECT_EQ(infoOf(one).status, ThousandInfoRecord::Status::outsideSignUp);
  EXPECT_NE(ask(one, "OnlyOne.matcher"), 1000);
  moveTo(10, 0);
  setStrength(one, strong);
  for (int fought = 1; fought <= 5; ++fought) {
    ASSERT_EQ(ask(one, "OnlyOne.matcher"), 1000);
    server.moveClock(11 * second);
    ASSERT_EQ(fightsOf(one).size(), static_cast<std::size_t>(fought));
    EXPECT_EQ(fightsOf(one).back().point, 10 * fought) << "more for each victory in a row";
  }
  EXPECT_EQ(infoOf(one).point, 150);
  EXPECT_EQ(infoOf(one).rank, 1);
  moveTo(10, 30);
  EXPECT_EQ(infoOf(one).round, 2);
  EXPECT_EQ(infoOf(one).point, 45);
  ASSERT_EQ(packsOf(one).size(), 2U);
  EXPECT_TRUE(packsOf(other).empty());

  const auto before = server.player(one.id()).user.honour;
  ask(one, "OnlyOne.receive", {{"id", packsOf(one).front().id.sent()}});
  EXPECT_EQ(packsOf(one).size(), 1U);
  EXPECT_EQ(server.player(one.id()).user.honour, before + 200);
  EXPECT_EQ(ask(one, "OnlyOne.receive", {{"id", 1}}), Code::gone) << "once";

  moveTo(21, 30);
  EXPECT_EQ(ask(one, "OnlyOne.enter"), 2002) << "it is over";
  EXPECT_EQ(packsOf(one).size(), 1U) << "what he did not fight for brings nothing";
  for (int days = 0; days < 7; ++days) server.moveClock(24 * 60 * minute);
  ASSERT_EQ(packsOf(one).size(), 2U) << "the week has ended once";
  EXPECT_EQ(packsOf(one).back().date, "周榜");
}

}  // namespace
}  // namespace testserver
