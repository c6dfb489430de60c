/*
 * Checks the store's records of competitions: the ladder, leaderboards, duels, the points mode,
 * tournaments, the arena of kills, expeditions and boss teams. Most tests feed short server
 * messages to a save function and read the result back through getters. Many messages are partial,
 * and the tests pin down which fields then keep their value and which are reset. Some getters also
 * depend on the player's level or pid, or on the clocks, so these are set beforehand.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class ContestsTest : public StoreTest {
 protected:
  // The pid is saved along with the level because the boss team compares it with the captain's.
  static void reachLevel(int level) { saveUserInfo({{"lv", level}, {"pid", 9}}); }
};

TEST_F(ContestsTest, StandingOnTheLadderKeepsWhatIsNotSent) {
  saveUserPkAwardInfo(0);
  saveUserPkInfo(json(R"({"pkt":7,"bpkt":2,"rk":40,"fr":30})"));
  // Only the rank is sent, so the 7 and 2 of the message before must survive.
  saveUserPkInfo(json(R"({"rk":35})"));
  EXPECT_EQ(getPkTimeLimit(), 7);
  EXPECT_EQ(getBuyPkTimes(), 2);
  EXPECT_EQ(getRank(), 35);
  EXPECT_EQ(getUserPKBestRank(), 0);
  EXPECT_EQ(getPKAward(), 0);
}

TEST_F(ContestsTest, GroupsOfTheLadderFollowTheLevel) {
  // Nobody below level 20 has a group, and levels 20 to 39 share the first. From 40 on the cases
  // fit (level - 20) / 10: 149 is in group 12 and 150 in 13, where it stops, even for 999.
  const std::pair<int, int> cases[] = {{19, -1},  {20, 1},   {39, 1},  {40, 2},
                                       {149, 12}, {150, 13}, {999, 13}};
  for (const auto& [level, group] : cases) {
    reachLevel(level);
    EXPECT_EQ(getGroupRankId(), group) << level;
  }
  EXPECT_EQ(getGroupName(6), "先天组");
  EXPECT_EQ(getGroupName(7), "");
  EXPECT_EQ(getPkRankScore(-5), std::pair(0, 0));
  EXPECT_EQ(getPkRankScore(1), std::pair(300, 1200));
  // Created only here, so that the scores checked above come from the usual tables.
  OwnTables own;
  own.write("static_data/rankScoreCfg.json", "{rank={1,3000},score={90,7}}");
  // Rank 3500 lies past the last row, 3000, and still takes that row's score.
  EXPECT_EQ(getRankScore(3500), 7);
}

TEST_F(ContestsTest, LeaderboardsComeOneByOne) {
  saveRankList(json(R"({"tp":8,"ur":3,"ul":[{"rk":1,"un":"a"}]})"));
  // The tp chooses the board, so a message for 11 leaves the one stored under 8 alone. Without ul
  // the board is empty.
  saveRankList(json(R"({"tp":11,"ur":5})"));
  EXPECT_EQ(getUserCurrentRank(RankType::level), 3);
  EXPECT_EQ(getRankList(RankType::level).at(0).userName, "a");
  EXPECT_TRUE(getRankList(RankType::total).empty());
  // Ranks arrive as 3, 1, 2 and are held in rising order, so the entry with wp 60 comes first.
  saveTopRankInfo(json(R"({"pr":[{"rk":3},{"rk":1,"wp":60},{"rk":2}],
      "hcr":[{"rk":1,"shid":1024,"img":5}]})"));
  const auto& strongest = getTopRankInfo(TopRankType::power);
  EXPECT_EQ(strongest.at(0).winPercent(), "60%");
  EXPECT_EQ(strongest.at(2).rank, 3);
  EXPECT_EQ(getTopRankInfo(TopRankType::heroColor).at(0).color(), 4);
  EXPECT_TRUE(getTopRankInfo(TopRankType::wealth).empty());
}

TEST_F(ContestsTest, TiersOfDuelsWaitToBeClaimed) {
  savePKRankInfo(json(R"({"uaf":{"mwc":5,"rfn":1},"bo":[{"c":5,"n":1},{"c":-1,"n":1}],"bn":0})"));
  savePKRankRewardInfo();
  // A reference into the store, so the calls below show through it without fetching the tiers
  // again.
  const auto& tiers = getPKRankRewardInfo();
  EXPECT_TRUE(tiers[0].done && tiers[1].done && !tiers[2].done && !tiers[3].done);
  EXPECT_EQ(tiers[3].n, 1);
  savePKRankRewardNum(4);
  savePKRankRewardNum(5);
  savePKRankRewardNum(5);
  // Works the tiers out anew from a record that still holds five wins; the claimed tier must stay
  // at 0.
  savePKRankRewardInfo();
  EXPECT_EQ(tiers[1].n, 0) << "neither below nor back again";
  removeReFreshTimesByIndex(2);
  EXPECT_EQ(getPKRankInfo().userPKRank.refreshNum, 0);
  addPKRankBuyTime();
  EXPECT_EQ(getPKRankBuyNum(), 1);
  savePKRankInfo(Json());
  EXPECT_EQ(tiers[3].n, 1) << "tiers outlive the record";
}

TEST_F(ContestsTest, PointsModeHasItsOwnFormation) {
  saveUserThousandInfo(json(R"({"nextm":90000,"txt6":"x"})"));
  // An empty message must leave the earlier one in place. Times arrive in milliseconds and are
  // read in seconds, and txt6 lands at index 5, as the keys count from one.
  saveUserThousandInfo(Json());
  EXPECT_EQ(getThousandInfo().nextTime(), 90);
  EXPECT_EQ(getThousandInfo().txt[5], "x");
  saveThousandAwardList(json(R"([{"id":1},{"id":2},{"id":1}])"));
  // Id 1 is in the list twice, and both entries go.
  deleteThousandAward(WireId(1));
  EXPECT_EQ(getThousandAwardList().size(), 1u);
  // Place 0 means outside the formation. Hero 3 has no pos at all, which is not the same as 0, so
  // it counts as placed beside hero 2.
  saveThousandHeroList(json(R"([{"uhid":1,"pos":0},{"uhid":2,"pos":3},{"uhid":3}])"));
  EXPECT_EQ(getThousandPosHeroList().size(), 2u) << "who has no place has an unknown one";
  changeThousandTeamPos(WireId(2), 0);
  EXPECT_EQ(getThousandUnPosHeroList().size(), 2u);
}

TEST_F(ContestsTest, TheTournamentsTipIsShownOnce) {
  EXPECT_FALSE(getArenaTips());
  saveArenaTips(json(R"({"tp":2,"msg":"x"})"));
  EXPECT_EQ(getArenaTips()->msg, "x");
  checkedArenaTips();
  EXPECT_FALSE(getArenaTips());
  EXPECT_FALSE(getSystemContestRewardList().empty());
  // The null entry is skipped, while two heroes with the same shid both stay, each with its own
  // level.
  const auto player = DataTranslator::tranContestUserInfo(
      json(R"({"nk":"x","hls":[{"shid":1020,"lv":3},null,{"shid":1020,"lv":8}]})"));
  ASSERT_EQ(player.heroList().size(), 2u);
  EXPECT_EQ(player.heroList()[0]->level, 8);
}

TEST_F(ContestsTest, AStatusWithoutAPhaseOnlyTellsTheTime) {
  saveContestStatus(json(R"({"st":2,"nst":5000,"nstn":"决赛","round":1,"rmc":"21","isbet":1,
      "rl":[{"ind":4,"gid":2,"drn":9,"shid":1020,"un":"x"},{"ind":5}]})"));
  saveContestStatus(json(R"({"nst":9000,"nstn":"半决赛"})"));
  // The phase survives both later messages, as neither has an st. The empty one also leaves the
  // 9000 of the second, yet blanks the name of the next phase.
  saveContestStatus(json("{}"));
  const ContestStatusRecord& status = getContestStatus();
  EXPECT_EQ(status.phase, ContestStatusRecord::Phase::groups);
  EXPECT_EQ(status.phaseEnds, 9000);
  EXPECT_EQ(status.nextPhase, "");
  EXPECT_EQ(status.taken, 21);
  EXPECT_EQ(status.backed, -1) << "nobody has been backed when none is named";
  ASSERT_EQ(status.players.size(), 2u);
  EXPECT_FALSE(status.players[0].isFree());
  EXPECT_TRUE(status.players[1].isFree());
}

TEST_F(ContestsTest, HundredKillsAreRemembered) {
  // The newest comes first and the oldest falls out: after 101 kills, number 1 is gone.
  for (int i = 1; i <= 101; ++i) setPvpFightRecord(i);
  EXPECT_EQ(getPvpFightRecord().size(), 100u);
  EXPECT_EQ(getPvpFightRecord().front(), 101);
  saveServerSystemTimeAtStart(10'000);
  // Moving the wall clock does not move the server's time, which stays at 10000. The start at
  // 11500 is 1.5 seconds ahead, so it falls at 500 + 1.5 on the wall clock; the end at 70000 falls
  // at 560.
  clock.setWall(500'000);
  savePvpArenaConfig(json(R"({"st":11500,"et":70000})"));
  EXPECT_DOUBLE_EQ(getPvpStartTime(), 501.5);
  clearPvpData();
  EXPECT_TRUE(getPvpFightRecord().empty());
  EXPECT_DOUBLE_EQ(getPvpEndTime(), 560);
  // Without a message the end is the present moment, 500. Clearing the kills, by contrast, left
  // the times alone.
  savePvpArenaConfig(Json());
  EXPECT_DOUBLE_EQ(getPvpEndTime(), 500) << "it is over";
}

TEST_F(ContestsTest, ExpeditionHeroesKeepTheirWounds) {
  saveExpeditionHeroList(json(R"([{"uhid":1,"hp":5,"mhp":90,"pos":0},{"uhid":2,"pos":3}])"));
  updateExpeditionHeroData(WireId(2), 0);
  EXPECT_TRUE(getExpeditionPosList().empty());
  // Hero 1 takes place 1 with no life left. Hero 7 was never in the list and must not be added by
  // an update.
  updateExpeditionPosHero(json(R"([{"uhid":1,"hp":0,"mhp":90,"pos":1},{"uhid":7,"pos":2}])"));
  ASSERT_EQ(getExpeditionPosList().size(), 1u);
  EXPECT_EQ(getExpeditionPosList()[0]->life, 0);
  EXPECT_EQ(getUnExpeditionPosList().size(), 1u);
  saveExpeditionResetTimes(2);
  // An empty value keeps the count, so an answer without it does not reset it to 0.
  saveExpeditionResetTimes(Json());
  EXPECT_EQ(getExpeditionResetTimes(), 2);
}

TEST_F(ContestsTest, ATeamHasOneCaptain) {
  reachLevel(30);
  EXPECT_FALSE(DataTranslator::tranTeamData(json("{}")));
  saveBossTeamData(
      DataTranslator::tranTeamData(json(R"({"bs":[{"pid":7,"ic":1},{"pid":8},{"pid":9}]})")));
  EXPECT_FALSE(getBossTeamData()->captainIsMe());
  // The first id leaves and the second leads; 7 keeps its seat but loses the flag.
  removeBossTeamMember(WireId(8), WireId(9));
  const auto& members = getBossTeamData()->members;
  ASSERT_EQ(members.size(), 2u);
  EXPECT_FALSE(members[0].isCaptain) << "who handed over leads no more";
  EXPECT_TRUE(members[1].isCaptain);
  EXPECT_TRUE(getBossTeamData()->captainIsMe());

  addBossTeam(json(R"({"tid":1,"mn":3,"mmn":5})"));
  addBossTeam(json(R"({"tid":2})"));
  updateBossTeam(json(R"({"tid":3})"));
  removeBossTeam(2);
  ASSERT_EQ(getBossTeamList().size(), 1u);
  EXPECT_EQ(getBossTeamList()[0].teamNum(), "3/5");
  // Stage 50003 is found under map 3.
  saveBossListData({DataTranslator::tranBossData(json(R"({"fid":50003,"ex":2})"))});
  EXPECT_TRUE(getBossListDataByMapID(3)->existing());
  EXPECT_FALSE(getBossListDataByMapID(4));
}

}  // namespace
}  // namespace client
