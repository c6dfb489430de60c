#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class Progress : public StoreTest {
 protected:
  Progress() { saveAllUserData(snapshot()); }
};

TEST_F(Progress, LadderStandingKeepsWhatIsNotSent) {
  saveUserPkInfo(json(R"({"pkt":7,"bpkt":2,"rk":40,"fr":30})"));
  saveUserPkInfo(json(R"({"rk":35})"));
  EXPECT_EQ(getUserPKInfo().pktimes, 7);
  EXPECT_EQ(getUserPKInfo().buyTimes, 2);
  EXPECT_EQ(getUserPKInfo().bestRank, 0);
  saveRankList(json(R"({"tp":8,"ur":3,"ul":[{"rk":1,"un":"a"}]})"));
  saveRankList(json(R"({"tp":11,"ur":3})"));
  EXPECT_EQ(getRankList(RankType::level).ownRank, 3);
}

TEST_F(Progress, MailOfTwoKindsMayShareANumber) {
  saveEmail(json(R"([{"mid":4,"tp":1},{"mid":4,"tp":2,"et":1},{"mid":9,"tp":2}])"));
  saveEmail(json("[]"));
  EXPECT_EQ(getEmailMaxId(), 9);
  EXPECT_EQ(getEmailByType(MailKind::system).size(), 1u) << "one has expired";
  updateMailState(4, MailKind::personal);
  EXPECT_TRUE(getEmailByMid(4, MailKind::personal)->read);
  EXPECT_FALSE(getEmailByMid(4, MailKind::system)->read);
  deleteEmailByMid(4, MailKind::system);
  EXPECT_TRUE(getEmailByMid(4, MailKind::personal));
}

TEST_F(Progress, ChatKeepsItsLatestLines) {
  for (int i = 1; i <= 51; ++i) saveChatMessage({.content = std::to_string(i)});
  EXPECT_EQ(getSocial().chat.size(), 50u);
  EXPECT_EQ(getSocial().chat.front().content, "2");
  const int message = addSystemMsg(Json::array());
  removeSystemMsg(message);
  EXPECT_TRUE(getSocial().announcements.empty());
}

TEST_F(Progress, TasksThatAreDoneComeFirst) {
  saveTaskList(json(R"([{"tid":1,"tt":1,"st":0,"sort":1},{"tid":2,"tt":1,"st":1,"sort":5},
      {"tid":3,"tt":1,"st":2},{"tid":4,"tt":2,"st":1}])"));
  const auto list = getTaskListByType(1);
  ASSERT_EQ(list.size(), 2u);
  EXPECT_EQ(list[0]->taskid, 2);
  updateTaskData(2);
  EXPECT_EQ(getTaskListByType(1).size(), 1u);
  saveEverydayTaskList(json(R"([{"tid":1,"tt":3,"st":1},{"tid":2,"tt":3,"st":1}])"));
  setEverydaytaskStatus(3);
  EXPECT_TRUE(getIsGetAward());
  setEverydaytaskStatus(3);
  EXPECT_FALSE(getIsGetAward());
}

TEST_F(Progress, EventsFollowServerTime) {
  const std::int64_t now = getServerSystemTimeNow();
  saveRecivePowerList({{{"st", now - 10}, {"et", now + 10}, {"ts", 3}}});
  EXPECT_TRUE(isShowEventTag());
  setEventTagToDone();
  EXPECT_FALSE(isShowEventTag());

  saveCheckInDropList(json(R"([{"day":3,"tt":2},{"day":4,"tt":1}])"));
  saveCheckInInfo(json(R"({"day":4})"));
  EXPECT_TRUE(isCheckedIn(getEvents().checkInDrops[0]));
  EXPECT_FALSE(isCheckedIn(getEvents().checkInDrops[1]));

  Json week = {{"tls", Json::array()}, {"sts", {1, 0}}, {"day", 2}};
  for (int i = 0; i < 7; ++i) week["tls"].push_back({{"tt", 2}, {"tid", 2}, {"cnt", i}});
  saveSevenDays(week);
  ASSERT_EQ(getEvents().sevenDays.size(), 2u) << "three things a day";
  updateSevenDayStatus(2);
  updateSevenDayStatus(9);
  EXPECT_EQ(getEvents().sevenDays[1].rewardStatus, SevenDayRewardRecord::Status::claimed);
}

TEST_F(Progress, ExpeditionHeroesKeepTheirWounds) {
  saveExpeditionHeroList(json(R"([{"uhid":1,"hp":0,"mhp":90,"pos":0},{"uhid":2,"pos":3}])"));
  updateExpeditionHeroData(WireId(2), 0);
  EXPECT_TRUE(getExpeditionPosList().empty());
  EXPECT_EQ(getUnExpeditionPosList()[0]->expeditionLife, 90);
}

TEST_F(Progress, RechargeRewardsAreClaimed) {
  saveUserTotalPayRewards(json(R"([{"rid":7,"st":0,"tlm":1}])"));
  setUserTotalPayRewards(json(R"({"rid":7,"ts":1,"st":1})"));
  setUserTotalPayRewards(json(R"({"rid":8,"ts":1,"st":1})"));
  EXPECT_EQ(getPayments().total[0].status, ClaimState::claimed);
  EXPECT_FALSE(getFirstGiftInfo().empty());
  EXPECT_FALSE(getVipGiftByVipLevel(3).empty());
  EXPECT_TRUE(getVipGiftByVipLevel(0).empty());
}

}  // namespace
}  // namespace client
