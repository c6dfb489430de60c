// Fights as players ask for them.
#include "client/events/FightRequests.h"
#include "tests/net/ServerTest.h"
#include "testserver/CampaignRoad.h"

namespace testserver {
namespace {

namespace data = client::StaticDataManager;
using client::FightKind;
using client::SceneType;
using client::StageId;

class FightActsTest : public OnePlayer {
 protected:
  // The formation against a wave, unless something else is said.
  Json asked(client::WaveId wave, const Json& other = Json::object()) const {
    Json dt{{"tp", 1}, {"ps", 1}, {"bc", 0}, {"pa", std::to_string(wave.value)}};
    for (const client::HeroRecord& hero : player.heroes)
      if (hero.isFighting()) dt["p" + std::to_string(hero.pos)] = hero.userHeroId.sent();
    dt.merge_patch(other);
    return dt;
  }
  int fight(const Json& dt) {
    result = client::readRecord<client::FightResultRecord>(ask("Battle.fight", dt));
    return code;
  }
  CampaignRoad& road() { return campaignOf(player); }  // a refusal makes it anew
  int fight(StageId stage, int wave = 1) {
    return fight(asked(data::getForcesGroup(stage)->forces.at(wave)->forcesId));
  }

  client::FightResultRecord result;
};

constexpr StageId firstStage(1);
constexpr StageId firstNight(30011);

TEST_F(FightActsTest, AVictoryCostsStaminaAndBringsWhatTheStagePromises) {
  const auto before = player.user;
  ASSERT_EQ(fight(firstStage), 1000);
  EXPECT_TRUE(result.won());
  EXPECT_TRUE(result.seenBefore);
  EXPECT_EQ(result.passStar, 3);
  EXPECT_EQ(player.user.power, before.power - 5);
  EXPECT_EQ(player.user.copper, before.copper + result.dropList->copper);
  EXPECT_GT(result.dropList->copper, 0);
  EXPECT_EQ(road().of(firstStage).times, 1);
  ASSERT_EQ(heard.size(), 2U) << "the profile comes first";
  EXPECT_EQ(heard[0]["act"], "User.pushUser");
  EXPECT_TRUE(engine::json::parse(result.reportData));
}

TEST_F(FightActsTest, RefusalsChangeNothing) {
  const auto wave = data::getForcesGroup(firstStage)->first().forcesId;
  const auto closed = data::getSceneList(SceneType::elite).back()->sceneId;
  const auto usedUp = data::getForcesGroup(StageId(2))->first().forcesId;
  for (int times = 0; times < 10; ++times) road().win(StageId(2), 1);
  const Json hero = asked(wave)["p1"];
  Json nobody{{"tp", 1}, {"pa", std::to_string(wave.value)}};
  const std::pair<Json, int> cases[] = {
      {asked(client::WaveId(77)), 2001},
      {asked(data::getForcesGroupListBySceneId(closed).front()->first().forcesId), 2001},
      {asked(data::getForcesGroup(firstNight)->last().forcesId), 2001},  // the first wave waits
      {asked(usedUp), 2107},
      {asked(wave, {{"p2", 4711}}), 2101},
      {asked(wave, {{"p2", hero}}), 2001},
      {asked(wave, {{"tp", 77}}), 2001},
      {nobody, 2001},
  };
  const Json before = client::writeRecord(player);
  for (const auto& [dt, code] : cases) {
    EXPECT_EQ(fight(dt), code) << dt;
    EXPECT_EQ(heard.size(), 1U);
    EXPECT_EQ(client::writeRecord(player), before) << dt;
  }
  player.user.power = 4;
  EXPECT_EQ(fight(firstStage), 2106);
  player.user.power = 100;
  player.user.level = 1;
  EXPECT_EQ(fight(asked(wave)), 2001) << "he may lead only one";
  EXPECT_EQ(fight(firstNight), 2105);
}

// Two waves are one march: wounds stay, and only the last victory counts.
TEST_F(FightActsTest, AStageOfTwoWavesIsOneMarch) {
  ASSERT_EQ(fight(firstNight, 1), 1000);
  ASSERT_TRUE(result.won());
  EXPECT_EQ(result.passStar, 0);
  EXPECT_EQ(road().of(firstNight).times, 0);
  EXPECT_TRUE(itemsOf(*result.dropList).empty());
  const Json first = *engine::json::parse(result.reportData);
  ASSERT_EQ(fight(firstNight, 2), 1000);
  EXPECT_EQ(road().of(firstNight).times, 1);
  const Json second = *engine::json::parse(result.reportData);
  EXPECT_NE(second["ahl"][0][7], first["ahl"][0][7]) << "rage comes along";
  const Json told = client::writeRecord(result), won = client::writeRecord(player);
  EXPECT_EQ(fight(firstNight, 2), client::FightCode::decidedBefore) << "the answer may be lost";
  EXPECT_EQ(client::writeRecord(result), told);
  EXPECT_EQ(client::writeRecord(player), won);
  ASSERT_EQ(fight(firstNight, 1), 1000) << "it begins anew";
  EXPECT_EQ(fight(firstNight, 2), 1000);
}

TEST_F(FightActsTest, TheSameQuestionIsToldAgainAndANewOneIsFought) {
  const auto wave = data::getForcesGroup(firstStage)->first().forcesId;
  ASSERT_EQ(fight(asked(wave, {{"ts", "17"}})), 1000);
  const Json told = client::writeRecord(result), won = client::writeRecord(player);
  EXPECT_EQ(fight(asked(wave, {{"ts", "17"}})), client::FightCode::decidedBefore);
  EXPECT_EQ(client::writeRecord(result), told);
  EXPECT_EQ(client::writeRecord(player), won);
  EXPECT_EQ(fight(asked(wave, {{"ts", "18"}})), 1000);
  for (int i = 0; i < 2; ++i) EXPECT_EQ(fight(asked(wave)), 1000) << "it bears no stamp";
}

// The whole first chapter, as somebody who has just come.
TEST_F(FightActsTest, ANewPlayerOpensTheNight) {
  server.player("@d1") = {};
  server.receive(client, {{"act", "User.create"}, {"dt", {{"sh", 2}, {"rn", "小砚"}}}});
  for (int stage = 1; stage <= 10; ++stage) {
    EXPECT_EQ(road().front(SceneType::normal).groupIdMax, StageId(stage));
    player.user.power = 100;
    do {
      ASSERT_EQ(fight(StageId(stage)), 1000) << stage;
    } while (!result.won());
    EXPECT_FALSE(result.seenBefore);
    EXPECT_EQ(result.maxEliteForcesId, stage < 10 ? StageId() : firstNight);
  }
  EXPECT_EQ(result.maxForcesId, StageId(11));
  EXPECT_GE(player.user.level, 5);
  EXPECT_GT(result.dropList->exp, 0);
  EXPECT_EQ(itemsOf(*result.dropList).size() + 1, data::getForcesDrop(StageId(10)).size())
      << "the first victory brings all";
}

// Day after day, as somebody whose heroes are good enough everywhere: only his level holds him up.
// Then he looks for stages by night, or fights the latest one again.
class CampaignWalkTest : public FightActsTest {
 protected:
  CampaignWalkTest() {
    server.player("@d1") = {};
    server.receive(client, {{"act", "User.create"}, {"dt", {{"sh", 2}, {"rn", "小砚"}}}});
  }
  static const client::StaticForcesGroupRecord& row(StageId stage) {
    return *data::getForcesGroup(stage);
  }
  void win(StageId stage) {
    constexpr int plenty = 1'000'000'000;
    for (client::HeroRecord& hero : player.heroes) hero.life = hero.physicalAttack = plenty;
    if (road().of(stage).times >= row(stage).timesLimit) road().beginDay();
    player.user.power = 100;
    for (std::size_t wave = 1; wave <= row(stage).forces.size(); ++wave) {
      ASSERT_EQ(fight(stage, static_cast<int>(wave)), 1000) << row(stage).last().forcesName;
      ASSERT_TRUE(result.won());
    }
    stamina += row(stage).needPower();
    ++victories;
  }
  // The newest one by night that waits for him; none: he has to repeat.
  StageId waiting() {
    const client::CampaignFront night = road().front(SceneType::elite);
    const bool open = night.groupIdMax && !night.won;
    return open && row(night.groupIdMax).first().openLevel <= player.user.level ? night.groupIdMax
                                                                                : StageId();
  }

  int victories = 0, repeats = 0, stamina = 0;
};

TEST_F(CampaignWalkTest, NobodyHasToRepeatAStageForLong) {
  StageId before;
  for (const auto* chapter : data::getSceneList(SceneType::normal)) {
    auto stages = data::getForcesGroupListBySceneId(chapter->sceneId);
    std::ranges::sort(stages, {}, &client::StaticForcesGroupRecord::groupId);
    for (const auto* stage : stages) {
      int again = 0;
      while (player.user.level < stage->first().openLevel) {
        const StageId next = waiting();
        again += !next;
        ASSERT_LE(again, 3) << "long before " << stage->last().forcesName;
        win(next ? next : before);
      }
      repeats += again;
      win(before = stage->groupId);
      // What the tutorial counts on.
      if (stage->groupId == StageId(1)) EXPECT_EQ(player.user.level, 1);
      if (stage->groupId == StageId(2)) EXPECT_EQ(player.user.level, 2);
      if (stage->groupId == StageId(10)) EXPECT_EQ(player.user.level, 6) << "nothing opens there";
    }
  }
  EXPECT_LE(victories, 160);
  EXPECT_LE(stamina, 1200) << "five days' worth";
  EXPECT_LE(repeats, 20);
}

TEST_F(FightActsTest, EveryKindIsDecided) {
  server.receive(client, {{"act", "Arena.enter"}});
  const Json opponent = heard.back()["dt"]["pls"][0]["pid"];
  const std::map<FightKind, Json> against{{FightKind::pkFight, "900001"},
                                          {FightKind::PKRankFight, opponent}};
  for (const FightKind kind : {FightKind::pkFight, FightKind::PKRankFight, FightKind::roomFight,
                               FightKind::treasuryFight}) {
    const auto other = against.find(kind);
    EXPECT_EQ(
        fight(asked({}, {{"tp", kind}, {"pa", other == against.end() ? "nil" : other->second}})),
        1000);
    EXPECT_EQ(result.type, kind);
    EXPECT_TRUE(result.dropList);
    EXPECT_NE(result.result, client::FightOutcome::none);
  }
  const auto pushed = server.battlefield().pushed(FightKind::thousandFight, player);
  EXPECT_EQ(pushed.type, FightKind::thousandFight);
  EXPECT_GT(pushed.point, 0);
}

}  // namespace
}  // namespace testserver
