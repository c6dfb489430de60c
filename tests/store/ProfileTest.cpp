#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class Profile : public StoreTest {
 protected:
  Profile() { saveAllUserData(snapshot()); }
};

TEST_F(Profile, ANewOneClearsWhatItLacks) {
  EXPECT_EQ(getVipLevel(), 3);
  saveUserInfo(json(R"({"un":"x","gd":"70","bci":{"ncm":20,"nco":5000}})"));
  EXPECT_EQ(getVipLevel(), 0);
  EXPECT_EQ(getUserInfoGold(), 70) << "a number may come as its text";
  EXPECT_EQ(getUserInfo().imgId, 1);
  EXPECT_EQ(getGuideStep(), 99999999);
  saveUserInfo(Json());
  EXPECT_EQ(getNickName(), "x");
  saveUserInfo(json(R"({"un":"y"})"));
  EXPECT_EQ(getBgCopperInfo().nextCopper, 5000) << "the next purchase comes only when it changes";
}

TEST_F(Profile, NumbersAtTheirEndsAreClamped) {
  for (const char* sent : {"9223372036854775807", "18446744073709551615", "\"9999999999999999\""}) {
    const std::string user =
        fmt::format(R"({{"gd":{0},"fc":{0},"lv":{0},"fat":{0},"fai":{0},"hbl":-{1}}})", sent,
                    "9223372036854775807");
    saveUserInfo(Json::parse(user));
    EXPECT_EQ(getUserInfoGold(), 1'000'000'000'000'000) << sent;
    EXPECT_EQ(getUserPower(), 1'000'000'000) << "not cut off to some other number";
    EXPECT_EQ(getHeroBagLimit(), -1'000'000'000);
    const UserInfoRecord& now = getUserInfo();
    EXPECT_GT(now.nextStaminaTime + std::int64_t{now.power} * now.staminaInterval, 0);
  }
  saveBuyPowerTimes(engine::json::small(json(R"({"bpt":-9223372036854775807})"), "bpt"));
  EXPECT_GT(getBuyPowerLimit(), 0);
}

TEST_F(Profile, AmountsFollowWhatWasSpent) {
  decreaseUserInfoGold(5100);
  EXPECT_EQ(getUserInfoGold(), -100);
  saveUserInfoSoul(40);
  addSoulNum(7);
  addGoldenPills(3);
  EXPECT_EQ(getUserInfoSoul(), 40) << "martial souls are not soul power";
  EXPECT_EQ(getSoulNum(), 7);
  EXPECT_EQ(getGoldenPills(), 3);
}

TEST_F(Profile, BagsAreFullAtTheirLimit) {
  for (const auto& [limit, full] : {std::pair(3, false), {2, true}, {1, true}}) {
    saveHeroBagLimit(limit);
    EXPECT_EQ(isReachHeroBagLimit(), full) << limit;
  }
}

TEST_F(Profile, StaminaPurchasesMayRunBelowNone) {
  const int limit = getBuyPowerLimitByLevel(3);
  EXPECT_EQ(getBuyPowerLimit(), limit);
  reduceBuyPowerLimit();
  reduceBuyPowerLimit(limit);
  EXPECT_EQ(getBuyPowerLimit(), -1);
}

TEST_F(Profile, ServerTimeRunsWithElapsedTime) {
  clock.advance(2500);
  EXPECT_EQ(getServerSystemTimeNow(), 1'800'000'002'250) << "in whole seconds";
  clock.setWall(5);  // the player sets the device back by years
  EXPECT_EQ(getServerSystemTimeNow(), 1'800'000'002'250);
  EXPECT_EQ(getServerSystemTimeAtStart(), 1'800'000'000'250);
}

TEST_F(Profile, TheWeekBeginsOnMonday) {
  constexpr std::int64_t monday = 1'800'230'400'000, day = 86'400'000;  // noon on 18 January 2027
  for (int weekday = 1; weekday <= 7; ++weekday) {
    saveServerSystemTimeAtStart(monday + (weekday - 1) * day);
    EXPECT_EQ(getCurrentWeek(), weekday);
  }
}

TEST_F(Profile, RightsEndWithTheHighestLevel) {
  const int highest = getMaxVipLevel();
  EXPECT_EQ(getNeedMoneyByLevel(highest + 1), getNeedMoneyByLevel(highest));
  EXPECT_GT(getNeedMoneyByLevel(highest), getNeedMoneyByLevel(highest - 1));
  EXPECT_EQ(getOpenSweepByLevel(-1), getOpenSweepByLevel(0));
  EXPECT_NE(getOpenSweepByLevel(3), getOpenSweepByLevel(0));
  EXPECT_EQ(compareUserVipLevelWithMaxLevel(highest + 5), highest);
  EXPECT_EQ(compareUserVipLevelWithMaxLevel(-2), -2);
}

}  // namespace
}  // namespace client
