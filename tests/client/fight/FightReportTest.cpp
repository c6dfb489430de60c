#include "client/fight/FightReport.h"

#include <gmock/gmock.h>

#include "tests/store/StoreTest.h"

namespace client {
namespace {

using testing::DoubleEq;
using testing::ElementsAre;

class FightReportTest : public testing::Test {
 protected:
  FightReportTest() {
    tables.write("static_data/hero.json",
                 "{systemHeroId={1010,1020},heroId={101,102},modelId={1010,1020}}");
    tables.write("static_data/system_effect.json", "{{effectId=4,type=2},{effectId=7,type=1}}");
    // 1 hurts, 2 is a good state that shows after the act
    tables.write("static_data/skill_effect_list.json",
                 "{{skillEffectId=1,skillId=50,effectId=4,showText=2,triggerType=999},"
                 "{skillEffectId=2,skillId=51,effectId=7,showText=1,triggerType=5,imgId=90}}");
    tables.write("static_data_client/SkillTable.json",
                 R"([{"skillId":50,"movement":3,"hualiLevel":2,"injureTimepoint":"0.5,1:1,",
                      "injureTimeInterval":[0.08,0]}])");
  }

  static std::string fighter(const char* pos, int hero = 1010) {
    return fmt::format(R"([{},"阿余",1,1,0,100,80,25,50,"{}",0,0,2])", hero, pos);
  }
  // A report of one act.
  static std::shared_ptr<const FightReport> withAct(const std::string& act) {
    return FightReport::parse(fmt::format(R"({{"ahl":[{}],"dhl":[{},{}],"atl":[{}]}})",
                                          fighter("a1"), fighter("d1"), fighter("d4"), act));
  }

  OwnTables tables;
};

TEST_F(FightReportTest, FightersStandInTheOrderOfTheirPlaces) {
  const auto report = FightReport::parse(
      fmt::format(R"({{"ahl":[{},{},{}],"dhl":[{}],"atl":[[[0,0,0],[],[],{{}}]]}})", fighter("a4"),
                  fighter("a1"), fighter("a2"), fighter("d3")));
  ASSERT_TRUE(report);
  std::vector<int> slots;
  for (const auto& one : report->fighters) slots.push_back(one.pos.slot);
  EXPECT_THAT(slots, ElementsAre(1, 2, 4, 3));
  const ReportFighterRecord& last = report->fighters.back();
  EXPECT_TRUE(last.pos.defends);
  EXPECT_EQ(last.hero->modelId, 1010);
  EXPECT_EQ(last.name, "阿余");
  EXPECT_EQ(last.maxHp, 100);
  EXPECT_EQ(last.hp, 80);
  EXPECT_EQ(last.morale, 25);
  EXPECT_EQ(last.npcStar, 2);
  EXPECT_TRUE(report->acts.front().opensRound());
}

TEST_F(FightReportTest, AnActKnowsWhomItMeetsAndWhen) {
  const auto report =
      withAct(R"([["a1",70,50],[["d1",1,2,30],0,["d4",0,1,0]],[["d1",-20,1,-1,60,1]],{"a1":50}])");
  const FightActRecord& act = report->acts.at(0);
  EXPECT_EQ(act.attacker, Position::read("a1"));
  EXPECT_EQ(act.attackerHp, 70);
  EXPECT_EQ(act.timing->hualiLevel, 2);
  EXPECT_EQ(act.timing->injureTimepoint.size(), 2) << "the comma at the end adds nothing";
  ASSERT_EQ(act.targets.size(), 2);
  EXPECT_TRUE(act.targets[0].hit);
  EXPECT_EQ(act.targets[0].kind, FightTargetRecord::Kind::critical);
  EXPECT_EQ(act.targets[0].counter, 30);
  EXPECT_FALSE(act.targets[1].hit);
  ASSERT_EQ(act.buffs.size(), 1);
  EXPECT_TRUE(act.buffs[0].changesHealth());
  EXPECT_EQ(act.buffs[0].mood, FightBuffRecord::Mood::bad);
  EXPECT_THAT(act.buffs[0].hits, ElementsAre(0.5, 1));
  EXPECT_EQ(act.morale.at(Position::read("a1")), 50);
  EXPECT_FALSE(act.stunned);
  EXPECT_TRUE(withAct(R"([["a1",70,50],[["0"]],[],{}])")->acts.at(0).stunned);
  // A skill without a row strikes from where he stands, at once.
  const auto unknown = withAct(R"([["a1",70,777],[["d1",1,1,0]],[],{}])");
  EXPECT_EQ(unknown->acts.at(0).timing->movement, StaticSkillTimingRecord::Movement::stay);
  EXPECT_EQ(unknown->acts.at(0).timing->injureTimepoint.size(), 1);
}

TEST_F(FightReportTest, ChangesShowAtTheirMoment) {
  using enum FightTrigger;
  struct Row {
    const char* change;  // what follows the position and the amount
    FightTrigger trigger;
  };
  for (const Row& row :
       {Row{"2,100,50", afterAct},       // as the table says
        Row{"2,100,50,1", atkProgress},  // the present skill made it
        Row{"2,0,50,0,1", beforeRound},  // a removal tells by itself
        Row{"2,0,50,1,2", beforeRound}, Row{"2,0,50,0,3", beforeAct}, Row{"2,0,50,0,4", beforeAct},
        Row{"2,0,50,0,5", afterAct}, Row{"2,0,50,0,12", afterDead1}, Row{"2,0,50,0,13", afterDead2},
        Row{"2,0,50,0,7", atkProgress}, Row{"2,0,50", atkProgress}}) {
    const auto report =
        withAct(fmt::format(R"([["a1",70,50],[0],[["d1",-5,{}]],{{}}])", row.change));
    EXPECT_EQ(report->acts.at(0).buffs.at(0).trigger, row.trigger) << row.change;
  }
}

TEST_F(FightReportTest, WhoStandsBehindIsHitLater) {
  const auto hitsOf = [](const char* first, const char* second) {
    const auto report = withAct(fmt::format(
        R"([["a1",70,50],[0],[["{}",-5,1,-1,50,1],["{}",-5,1,-1,50,1]],{{}}])", first, second));
    return report->acts.at(0).buffs.at(1).hits;
  };
  EXPECT_THAT(hitsOf("d1", "d4"), ElementsAre(DoubleEq(0.58), 1));
  EXPECT_THAT(hitsOf("a1", "d4"), ElementsAre(DoubleEq(0.58), 1)) << "sides are not compared";
  EXPECT_THAT(hitsOf("d4", "d1"), ElementsAre(0.5, 1));
  EXPECT_THAT(hitsOf("d2", "d4"), ElementsAre(0.5, 1));
}

TEST_F(FightReportTest, RelationsAreReadWithTheirNames) {
  tables.write("static_data/systemHeroSkill.json", "{{heroId=101,skillId=7,skillName='同门'}}");
  const auto report = FightReport::parse(fmt::format(
      R"({{"ahl":[{},{}],"dhl":[{}],"atl":[[[0,0,0],[],[],{{}}]],
           "msl":[[["a1",7],["a2","z9"],[["a1",5,2,100,80]]],[["d1",8],[],[]],[["x"]],3]}})",
      fighter("a1"), fighter("a2", 1020), fighter("d1")));
  ASSERT_EQ(report->combos.size(), 2);
  const ComboSkillRecord& combo = report->combos[0];
  EXPECT_EQ(combo.name, "同门");
  EXPECT_EQ(combo.skillId, 7);
  EXPECT_THAT(combo.partners, ElementsAre(Position::read("a2")));
  EXPECT_EQ(combo.buffs.at(0).kind, FightBuffRecord::Kind::add);
  EXPECT_EQ(report->combos[1].name, "") << "nobody knows it";
}

TEST_F(FightReportTest, WhatMakesNoSenseIsLeftOutAlone) {
  const auto report = FightReport::parse(fmt::format(
      R"({{"ahl":[{},{},{},7],"dhl":[{},{},"x"],
           "atl":[[[0,0,0]],5,[["z9",1,50]],
                  [["a1",70,50],[["d1",1],["d9",1],3],
                   [["d1",-5,4711,-1,50,1],["d1",-6,1,-1,44,1],["d0",-7,1,-1,1],[]],
                   {{"a1":"30","q":4}}]]}})",
      fighter("a1"), fighter("a1", 1020), fighter("a2", 4711), fighter("d1"), fighter("a3")));
  ASSERT_TRUE(report);
  ASSERT_EQ(report->fighters.size(), 2) << "each place once, each on his side, each with a hero";
  ASSERT_EQ(report->acts.size(), 2);
  const FightActRecord& act = report->acts.back();
  EXPECT_EQ(act.targets.size(), 1);
  ASSERT_EQ(act.buffs.size(), 1) << "an unknown change costs no other";
  EXPECT_EQ(act.buffs[0].hpAfter, 44);
  EXPECT_EQ(act.morale, (std::map<Position, double>{{Position::read("a1"), 30}}));
}

TEST_F(FightReportTest, ThereMustBeSomethingToPlay) {
  for (const char* text : {"", "nonsense", "[]", "7", "{}", R"({"ahl":[],"atl":[]})",
                           R"({"ahl":{"a":1},"dhl":5,"atl":[[[0,0,0],[],[],{}]]})"})
    EXPECT_EQ(FightReport::parse(text), nullptr) << text;
}

}  // namespace
}  // namespace client
