/*
 * Checks what the store keeps for timed meals, activities, draws, gifts and login rewards. Each
 * test saves lists as JSON, applies a claim or a new time, and reads the result through the
 * getters. Several answers depend on two saved things, such as a list and the server's time, so
 * the order of the saves matters to what is being checked. A null or empty message often has to
 * leave earlier data as it was.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class EventsTest : public StoreTest {};

TEST_F(EventsTest, MealsAreServedByServerTime) {
  const auto meals =
      json(R"([{"sq":1,"st":1000,"et":2000,"ts":5},{"sq":2,"st":3000,"et":9000,"ts":3}])");
  saveReceivePowerList(meals);
  EXPECT_FALSE(isShowEventTag()) << "the clock has not been set";
  // The start itself is still outside and so is the end: 3000 and 9000 give false, 3001 gives
  // true. At 1500 the first meal is on, but its ts is 5, so nothing is shown.
  const std::pair<int, bool> cases[] = {{1500, false}, {3000, false}, {3001, true}, {9000, false}};
  for (const auto& [now, shown] : cases) {
    saveServerSystemTimeAtStart(now);
    EXPECT_EQ(isShowEventTag(), shown) << now;
  }
  saveServerSystemTimeAtStart(4000);
  // With the device's clock at 0, the meal at 4000 can be marked only if the saved server time is
  // used.
  clock.setWall(0);  // whatever the device shows
  setEventTagToDone();
  EXPECT_FALSE(isShowEventTag());

  // An st of 2500 falls between the end of the first meal at 2000 and the start of the second at
  // 3000, so the second is told.
  saveReceivePowerInfo({{"st", 2500}, {"rpl", meals}});
  EXPECT_EQ(getReceivePowerInfo().sq, 2);
  EXPECT_EQ(getReceivePowerInfo().ts, 2) << "buns are left";
  EXPECT_EQ(getReceivePowerInfo().afternoonEt, 9000);
  saveReceivePowerInfo({{"st", 0}, {"rpl", Json::array()}});
  EXPECT_EQ(getReceivePowerInfo().morningSt, 1000) << "fewer meals change less";
}

TEST_F(EventsTest, ListsLeaveOutWhatIsOpen) {
  saveSystemActivityList(json(R"([{"tp":5},{"tp":10},{"tp":33},{"tp":41}])"));
  // Besides 33, which is named here, the filter also drops 10, so two of four remain.
  const auto others = getSystemActivityListByFilter(33);
  ASSERT_EQ(others.size(), 2u);
  EXPECT_EQ(others[0]->eventsId, 5);
  EXPECT_EQ(others[1]->eventsId, 41);
  EXPECT_EQ(getSystemActivityListItemById(41)->icon(), "res/UIActivity/icon_41.png");
}

TEST_F(EventsTest, RewardsAreClaimed) {
  saveDrawList(json(R"([{"id":3,"ft":0,"mt":2,"tn":20}])"));
  updateDrawTimes(3);
  EXPECT_EQ(getDrawList()[0].freeTimes, -1) << "a paid draw counts, too";
  EXPECT_EQ(getDrawList()[0].moneyType, DrawRecord::Money::ingots);
  // A missing flag must read as not yet claimed, and the claim of reward 1 must not spill over to
  // it.
  saveWasteList(json(R"([{"rewardId":1,"flag":0},{"rewardId":2}])"));
  updateWasteState(1);
  EXPECT_EQ(getWasteList()[0].state, ClaimState::claimed);
  EXPECT_EQ(getWasteList()[1].state, ClaimState::notYet);
  saveWasteList(json(R"([{"rl":[{"tt":1001,"tid":7,"cnt":2}]},
                         {"rl":[{"toolType":"1001","toolId":"7","toolNum":"2"}]}])"));
  // The extra parentheses keep the commas inside the braces from splitting the macro's arguments.
  for (const WasteRewardRecord& step : getWasteList())
    EXPECT_EQ(step.toolList.at(0), (ItemRef{ItemType::material, 7, 2})) << "in short and in full";
  // A single status of 0 is enough; neither 1 nor -1 makes the list claimable.
  const std::pair<const char*, bool> gifts[] = {
      {R"([{"status":1},{"status":-1},{"status":0}])", true},
      {R"([{"status":1},{"status":-1}])", false},
      {"[]", false}};
  for (const auto& [sent, claimable] : gifts) {
    saveCarnivalGiftList(json(sent));
    EXPECT_EQ(getGiftListState(), claimable) << sent;
  }
  saveActivityLevelList(json(R"({"pt":40,"atls":[{"atid":2,"ft":1}],"rwls":[{"rid":1,"st":1}]})"));
  EXPECT_EQ(getActivityLevelList().points, 40);
  EXPECT_EQ(getActivityLevelList().rewards.at(0).st, 1);
}

class LoginRewardsTest : public StoreTest {};

TEST_F(LoginRewardsTest, DaysBeforeTodayAreCheckedIn) {
  saveCheckInDropList(json(R"([{"day":3,"tt":2},{"day":4,"tt":1001,"img":7}])"));
  // A drop is checked in when its day lies before the saved one: with day 4 that holds for 3 but
  // not for 4, and with 5 it holds for 4 too.
  saveCheckInInfo(json(R"({"day":4})"));
  const auto& drops = getCheckInDropList();
  EXPECT_TRUE(isCheckedIn(drops[0])) << "in whichever order the two came";
  EXPECT_FALSE(isCheckedIn(drops[1]));
  EXPECT_EQ(drops[0].smallIcon(), "events/silver.png");
  EXPECT_EQ(drops[1].icon(), "drawable/events/events_icon/7.png");
  EXPECT_EQ(drops[1].smallIcon(), "");
  updateUserCheckInDropList(5);
  EXPECT_TRUE(isCheckedIn(drops[1]));
  EXPECT_TRUE(getCheckInInfo().checkIn);
}

TEST_F(LoginRewardsTest, ADayOfTheFirstWeekHasThreeThings) {
  Json items = Json::array();
  // Things are grouped by three: counts 0 to 2 make the first day, 3 to 5 the second, and the
  // seventh is left over. Hence two days, the second starting with 3.
  for (int i = 0; i < 7; ++i) items.push_back({{"tt", 2}, {"tid", 2}, {"cnt", i}});
  saveSevenDayLoadData(items);
  saveSevenDayLoadData(Json());
  ASSERT_EQ(getSevenDayLoadData().size(), 2u);
  EXPECT_EQ(getSevenDayLoadData()[1].data[0].count, 3);
  // Three statuses arrive for two days, and 9 below lies beyond them; neither may disturb the
  // second day's claim.
  saveSevenDayLoadStatus(json("[1,0,2]"));
  updateSevenDayStatus(2);
  updateSevenDayStatus(0);
  updateSevenDayStatus(9);
  saveSevenDayLoadStatus(Json());
  EXPECT_EQ(getSevenDayLoadData()[1].rewardStatus, SevenDayRewardRecord::Status::claimed);
  saveSevenDayTodayReceive(3);
  saveSevenDayTodayReceive(Json());
  EXPECT_EQ(getSevenDayHowMuchDay(), 3);
}

TEST_F(LoginRewardsTest, TheNextGiftFallsDueByTheDevicesClock) {
  saveServerSystemTimeAtStart(100'000);
  saveGameStartTime(50);
  saveGameStartTime(60);
  EXPECT_EQ(getGameStartTime(), 50) << "the first one counts";
  // The reset is 130'000 - 100'000 = 30'000 ms ahead of the server, which is 30 s, and 50 + 30
  // gives 80 on the device's clock.
  saveGameResetTime(130'000, 50);
  EXPECT_EQ(getGameResetTime(), 80);
}

}  // namespace
}  // namespace client
