/*
 * Feeds fight results through DataTranslator into saveFightResult and checks what the store books
 * from them. The kind in tp decides which part may change: stages, ladder, duel arena or the bag.
 * A return code other than 1000 must leave progress and goods alone, and a lost fight must not
 * count as an attempt. The fixture's snapshot has stage 5 open, and later fights build on what
 * earlier ones in the same test left behind.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class Fights : public StoreTest {
 protected:
  Fights() { saveAllUserData(snapshot()); }

  // The code 1000 stands for an accepted request; tests pass another one to have the fight
  // refused.
  static void fight(const char* dt, int rc = 1000) {
    saveFightResult(rc, DataTranslator::tranFightResult(Json::parse(dt)));
  }
  // Builds a won stage fight without mfid, so it does not say which stage is open.
  static void win(int wave, int stars) {
    const Json dt = {{"tp", 1}, {"rf", 1}, {"fid", wave}, {"ps", stars}, {"dr", Json::object()}};
    saveFightResult(1000, DataTranslator::tranFightResult(dt));
  }
};

TEST_F(Fights, AWonStageCountsAndOpensTheNext) {
  fight(R"({"tp":1,"rf":1,"fid":105,"ps":2,"mfid":6,"adf":1,"dr":{}})");
  // Wave 105 belongs to stage 5. The second win has one star against two before, which adds an
  // attempt but must not lower the star.
  win(105, 1);
  EXPECT_EQ(getGroupIdMax(), StageId(6)) << "a result that does not name the open stage keeps it";
  EXPECT_FALSE(canGoOnInNormalScene());
  EXPECT_EQ(getStageProgress(StageId(5))->star, 2) << "the better result stays";
  EXPECT_EQ(getForcesFightTimesById(StageId(5)), 2);
  fight(R"({"tp":1,"rf":3,"fid":105,"mfid":6,"adf":2,"dr":{}})");
  EXPECT_TRUE(canGoOnInNormalScene()) << "only 1 says that it has been won";
  EXPECT_EQ(getForcesFightTimesById(StageId(5)), 2) << "a lost fight uses no attempt";
}

TEST_F(Fights, AnEliteStageCountsWithItsLastWave) {
  // Stage 30011 has the waves 30101 and 30102, and only the second completes it.
  win(30101, 3);
  EXPECT_EQ(getForcesFightTimesById(StageId(30011)), 0);
  win(30102, 3);
  EXPECT_EQ(getForcesFightTimesById(StageId(30011)), 1);
}

TEST_F(Fights, TheLastStageEndsTheChapter) {
  saveGroupIdMax(SceneType::normal, StageId(10), true);
  // Nine waves with three stars make 27, and the first chest is still locked. The tenth adds two,
  // so 29 stars open the first chest but not the third.
  for (int wave = 101; wave < 110; ++wave) win(wave, 3);
  EXPECT_EQ(getAwardStatus(ChapterId(1), 1), ChestState::locked);
  win(110, 2);
  EXPECT_TRUE(getSceneDataBySceneId(ChapterId(1))->passFlag);
  EXPECT_EQ(getAwardStatus(ChapterId(1), 1), ChestState::claimable);
  EXPECT_EQ(getAwardStatus(ChapterId(1), 3), ChestState::locked) << "one star is missing";
}

TEST_F(Fights, KindsBookWhatTheyGive) {
  struct Row {
    int kind, item, gem;
  };
  for (const Row& row : {Row{1, 1, 1},
                         {2, 0, 0},
                         {3, 1, 1},
                         {4, 1, 1},
                         {5, 0, 0},
                         {9, 0, 0},
                         {10, 1, 1},
                         {11, 1, 1},
                         {12, 1, 1},
                         {13, 1, 1},
                         {14, 0, 0}}) {
    // Null empties both bags, so each kind starts from 0 and nothing from the row before is
    // counted.
    saveToolList(Json());
    saveStoneList(Json());
    Json dt = json(R"({"rf":1,"dr":{"tls":[{"tid":11125,"cnt":1,"tlt":1001}],
                       "uss":[{"sid":11001,"nm":1}]}})");
    dt["tp"] = row.kind;
    saveFightResult(1000, DataTranslator::tranFightResult(dt));
    EXPECT_EQ(getToolNum(11125), row.item) << row.kind;
    EXPECT_EQ(getStoneNum(GemId(11001)), row.gem) << row.kind;
  }
}

TEST_F(Fights, ARefusedFightChangesNothing) {
  savePKRankInfo(json(R"({"pls":[{"pid":1}],"uaf":{"mwc":5}})"));
  // The value -1000 differs from success only in its sign. Each of the three fights below carries
  // data that would show if it were booked, such as 9 as the open stage.
  for (const int rc : {0, 2001, -1000}) {
    fight(R"({"tp":5,"rf":1,"uaf":{"mwc":9},"pls":[]})", rc);
    fight(R"({"tp":1,"rf":1,"fid":105,"mfid":9,"dr":{"tls":[{"tid":11125,"cnt":1}]}})", rc);
    fight(R"({"tp":2,"pkt":1,"dr":{"gd":50}})", rc);
  }
  EXPECT_EQ(getPKRankInfo().userPKRank.maxWinCount, 5);
  EXPECT_EQ(getPKRankInfo().playerList.size(), 1u);
  EXPECT_EQ(getGroupIdMax(), StageId(5));
  EXPECT_EQ(getToolNum(11125), 0);
  EXPECT_EQ(getUserPKInfo().pkTimes, 0);
  EXPECT_EQ(getPkGoldAward(), 0);
}

TEST_F(Fights, LadderAwardsBelongToLadderFights) {
  fight(R"({"tp":2,"rf":1,"pkt":4,"dr":{"gd":60,"lfr":900}})");
  EXPECT_EQ(getPkGoldAward(), 60);
  EXPECT_EQ(getUserPKPreRank(), 900);
  // Gold from a stage fight must not appear as a ladder award, so 60 stays.
  fight(R"({"tp":1,"rf":1,"fid":101,"dr":{"gd":5}})");
  EXPECT_EQ(getPkGoldAward(), 60);
  // A refused ladder fight clears the award but keeps the 4 from pkt.
  fight(R"({"tp":2})", 2001);
  EXPECT_EQ(getPkGoldAward(), 0) << "no award, no dialog";
  EXPECT_EQ(getUserPKInfo().pkTimes, 4);
  // The award is set to 60 again so that the 0 after the lost fight proves it was cleared. That
  // fight's pkt of 3 is still taken.
  fight(R"({"tp":2,"rf":1,"dr":{"gd":60}})");
  fight(R"({"tp":2,"rf":3,"pkt":3})");
  EXPECT_EQ(getPkGoldAward(), 0);
  EXPECT_EQ(getUserPKInfo().pkTimes, 3);
}

TEST_F(Fights, OnlyDuelsChangeTheDuelArena) {
  savePKRankInfo(json(R"({"pls":[{"pid":1}],"uaf":{"mwc":5,"rfn":1}})"));
  // Kind 13 sends the same fields as a duel, but the arena listens to kind 5 alone.
  fight(R"({"tp":13,"rf":1,"uaf":{"mwc":1},"pls":[]})");
  fight(R"({"tp":5,"rf":3,"pls":[]})");
  EXPECT_EQ(getPKRankInfo().playerList.size(), 1u);
  EXPECT_EQ(getPKRankInfo().userPKRank.maxWinCount, 5);
  // The list that is sent replaces the old one: two opponents, not three.
  fight(R"({"tp":5,"rf":1,"uaf":{"mwc":6},"pls":[{"pid":2},{"pid":3}]})");
  EXPECT_EQ(getPKRankInfo().playerList.size(), 2u);
  EXPECT_EQ(getPKRankInfo().userPKRank.maxWinCount, 6);
}

TEST_F(Fights, AreToldInEveryForm) {
  // What is left out gets a default: the attacker is the player, and cp is 1.
  const auto result = DataTranslator::tranFightResult(json(R"({"ifs":0,"adf":2,"muh":7})"));
  EXPECT_TRUE(result.firstPass());
  EXPECT_EQ(result.atkUsername, getUserName());
  EXPECT_FALSE(result.maxForcesIdSucc);
  EXPECT_EQ(result.cp, 1);
  EXPECT_FALSE(DataTranslator::tranFightResult(json(R"({"ifs":1})")).firstPass());

  // The player's own pid arrives as text here. It is the second entry, with rf 1, so ownFight is a
  // won one.
  const auto team = DataTranslator::tranFightReportList(
      json(R"([{"pid":9,"un":"a","rf":3,"hero":{"shid":1020}},{"pid":"1","un":"b","rf":1}])"));
  ASSERT_EQ(team.fightResultList.size(), 2u);
  EXPECT_TRUE(team.fightResultList[0].status);
  EXPECT_FALSE(team.fightResultList[1].status);
  EXPECT_EQ(team.fightResultList[0].hero->row().heroName, "阿余");
  EXPECT_TRUE(team.ownFight()->won());

  // Unlike tranFightResult, this form leaves a missing attacker's name empty.
  const auto older = DataTranslator::tranPvpFightResult(json(R"({"at":1,"dr":{"co":9}})"));
  EXPECT_EQ(older.coin(), 9);
  EXPECT_EQ(older.atkUsername, "");

  saveBattleStartBOList(json(R"([{"tp":2,"ist":1},{"tp":2,"ist":0}])"));
  EXPECT_EQ(getBattleStartBOLisInfoByID(2)->isStart, 1) << "the first of them";
  EXPECT_FALSE(getBattleStartBOLisInfoByID(3));
  // Null empties this list, where other saves keep what they have.
  saveBattleStartBOList(Json());
  EXPECT_TRUE(getBattleStartBOList().empty());
}

}  // namespace
}  // namespace client
