#include "client/fight/FightLogic.h"
#include "client/fight/FightSpeed.h"
#include "tests/client/ClientTest.h"
#include "testserver/BattleSamples.h"

namespace client {
namespace {

// Fights on a bare scene, by hand-made time.
class FightPlayTest : public ClientTest {
 protected:
  FightPlayTest() {
    game->engine.scenes.run(scene);
    kept.loadGround(Config::FightMapBg, nullptr);
    kept.load(FightReport::parse(sample), {}, [] {});
    ticks(120);
  }

  FightLogic& begin(const std::string& report) { return begin({.reportData = report}); }
  FightLogic& begin(const FightResultRecord& wave) {
    scene->removeChildren();
    over = false;
    fight = scene->add<FightLogic>(
        FightLogic::Host{.doors = false, .fightOver = [this] { over = true; }});
    fight->startFight(wave);
    return *fight;
  }
  bool endsWithin(double minutes) {
    for (int i = 0; i < minutes * 60 * 30 && !over; ++i) ticks(1);
    return over;
  }
  // What the report leaves of everybody, read by the plainest means.
  void expectOutcome(const std::string& text, const FightField& field) {
    std::map<std::string, double> hp, full;
    const Json report = Json::parse(text);
    for (const char* side : {"ahl", "dhl"})
      for (const Json& fighter : report[side]) {
        hp[fighter[9]] = fighter[6];
        full[fighter[9]] = fighter[5];
      }
    for (const Json& act : report["atl"]) {
      // No skill works when a round opens: what claims to come from one never shows.
      const bool opensRound = act[0][0] == 0;
      for (const Json& change : act[2])
        if (change[3] < 0 && !(opensRound && change[5] == 1)) hp[change[0]] = change[4];
      for (const Json& target : act[1])
        if (target.is_array() && target.size() > 3 && target[3] > 0) hp[act[0][0]] = act[0][1];
    }
    for (const auto& [pos, left] : hp) {
      const FightNpc* npc = field.npc(Position::read(pos));
      ASSERT_TRUE(npc) << pos;
      constexpr double leastSeen = 10;  // of whoever stands
      const double share = left > 0 ? std::max(leastSeen, 100 * left / full[pos]) : 0;
      EXPECT_NEAR(npc->healthBar()->percent(), share, 0.1) << pos;
      EXPECT_EQ(npc->visible(), left > 0) << pos;
      EXPECT_FLOAT_EQ(npc->position().x, npc->home().x) << pos;
    }
  }

  const std::string sample = *DataManager::getTestFightReport();
  FightPictures kept;  // so that only the first fight of a test has to read them
  std::shared_ptr<Scene> scene = std::make_shared<Scene>();
  std::shared_ptr<FightLogic> fight;
  bool over = false;
};

TEST_F(FightPlayTest, TheShippedFightsPlayToTheirEndAtEverySpeed) {
  for (const std::string& report : {sample, *DataManager::getDemoFightReport()})
    for (const int speed : {1, 2, 3}) {
      begin(report).setSpeed(speed);
      ASSERT_TRUE(endsWithin(4)) << speed;
      expectOutcome(report, fight->field());
      EXPECT_EQ(FightSpeed::get(), speed);
    }
}

TEST_F(FightPlayTest, WhatAHitCostsCanBeReadToItsLastDigit) {
  float reach = 0;
  const std::function<void(const Node&)> look = [&](const Node& node) {
    if (dynamic_cast<const BitmapLabel*>(&node))
      reach = std::max(reach, node.screenBounds().right());
    for (const auto& child : node.children()) look(*child);
  };
  for (begin(sample); !over; ticks(1)) look(fight->field());
  EXPECT_GT(reach, 0);
  EXPECT_LE(reach, designSize.width);
}

TEST_F(FightPlayTest, ASkippedFightShowsHowItEnds) {
  for (int moment = 40; moment < 1200; moment += 167) {
    begin(sample);
    ticks(moment);
    fight->jumpFight();
    fight->jumpFight();
    EXPECT_TRUE(over || moment < 60);
    ASSERT_TRUE(endsWithin(4));
    expectOutcome(sample, fight->field());
    ticks(40);  // nothing comes late
    expectOutcome(sample, fight->field());
  }
}

// It waits for taps.
TEST_F(FightPlayTest, WhatIsSaidAfterAFightIsForTheWinner) {
  constexpr WaveId endsWithWords(105);
  for (const FightOutcome outcome : {FightOutcome::attackerWon, FightOutcome::defenderWon}) {
    begin({.type = FightKind::battleFight,
           .result = outcome,
           .reportData = sample,
           .forcesId = endsWithWords});
    EXPECT_EQ(endsWithin(4), outcome != FightOutcome::attackerWon);
    EXPECT_FALSE(fight->state().node("chat_btn").visible()) << "it would lie on what leads on";
  }
}

TEST_F(FightPlayTest, AFightMayVanishAtAnyMoment) {
  begin(sample);
  scene->removeChildren();
  fight.reset();
  const std::size_t nodes = Node::count(), timers = game->engine.timers.count();
  for (int moment = 0; moment < 1500; moment += 151) {
    begin(sample);
    ticks(moment);
    scene->removeChildren();
    fight.reset();
    ticks(60);
    EXPECT_EQ(Node::count(), nodes) << moment;
    EXPECT_EQ(game->engine.timers.count(), timers) << moment;
  }
}

// Without doors, bars and pictures that must be read first.
class FightPlayerTest : public FightPlayTest {
 protected:
  // How many ticks it took, or nothing when it does not end.
  std::optional<int> play(const std::string& report, double rate, int skipAfter = -1) {
    const auto read = FightReport::parse(report);
    if (!read) return 0;
    field = std::make_shared<FightField>();
    scene->removeChildren();
    scene->addChild(field);
    field->setRate(rate);
    player = std::make_unique<FightPlayer>(*field, read);
    bool ended = false;
    player->whenEnded = [&] { ended = true; };
    player->start();
    for (int i = 0; i < 20'000; ++i) {
      if (ended) return i;
      if (i == skipAfter) player->skip();
      ticks(1);
    }
    return std::nullopt;
  }

  std::shared_ptr<FightField> field;
  std::unique_ptr<FightPlayer> player;
  testserver::BattleRules& rules = StaticDataManager::tables().more<testserver::BattleRules>();
  engine::Random chance{11};
};

TEST_F(FightPlayerTest, AnyFightEndsAsItsReportSays) {
  for (int i = 0; i < 150; ++i) {
    SCOPED_TRACE(i);
    const std::string report = testserver::anyFight(rules, chance).report.dump();
    ASSERT_TRUE(play(report, i % 3 + 1, i % 5 == 0 ? chance.whole(0, 400) : -1));
    expectOutcome(report, *field);
  }
}

TEST_F(FightPlayerTest, DamagedReportsEndToo) {
  for (int i = 0; i < 150; ++i) {
    const std::string report =
        testserver::damaged(testserver::anyFight(rules, chance).report, chance);
    EXPECT_TRUE(play(report, 3)) << report;
  }
}

TEST_F(FightPlayerTest, EveryWaveOfTheCampaignCanBeSeen) {
  for (const auto& wave : StaticDataManager::tables().forces.rows()) {
    SCOPED_TRACE(wave.forcesId.value);
    const auto band = testserver::bandOf(rules, wave.forcesId);
    const std::string report = testserver::fight(rules, chance, band, band).report.dump();
    ASSERT_TRUE(play(report, 3));
    expectOutcome(report, *field);
  }
}

TEST_F(FightPlayTest, TheGroundGoesOnHoweverFarTheyWalk) {
  const auto field = scene->add<FightField>();
  field->setGround(Config::FightMapBg);
  const Node& strip = *field->shaken().front()->children().front();
  for (int wave = 2; wave <= 6; ++wave) {
    bool arrived = false;
    field->walkOn([&] { arrived = true; });
    ASSERT_TRUE(waitFor([&] {
      const auto& tiles = strip.children();
      EXPECT_LE(strip.position().x + tiles.front()->position().x, 0.01) << wave;
      EXPECT_GE(strip.position().x + tiles.back()->position().x + 400, designSize.width - 0.01)
          << wave;
      return arrived;
    }));
    EXPECT_EQ(strip.children().size(), 2) << "those out of sight go";
    field->setGround(Config::FightMapBg);
  }
}

TEST_F(FightPlayTest, WhatCannotBePlayedEndsAtOnce) {
  begin("nonsense");
  EXPECT_TRUE(endsWithin(0.05));
}

}  // namespace
}  // namespace client
