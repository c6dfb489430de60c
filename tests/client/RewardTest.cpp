#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
#include "client/events/SevenDayEvents.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

using Status = SevenDayRewardRecord::Status;

class RewardTest : public ClientTest {
 protected:
  RewardTest() { enterTown(); }

  void openWeek() {
    dispatchEvent(Events::SevenDay_Controller_SevenDayView_Show);
    ticks(25);
  }
  bool canClaim(int day) {
    auto& cards = view("SevenDayView")->panel().list().getItemList();
    return cards.at(static_cast<std::size_t>(day) - 1)->button("receive_btn").enabled();
  }
  static constexpr std::int64_t oneDay = 24 * 60 * 60 * 1000;
};

TEST_F(RewardTest, EachDayOfTheWeekBringsItsGiftOnce) {
  EXPECT_TRUE(DataManager::hasNotification("402"));
  const auto copper = DataManager::getUserInfo().copper;
  openWeek();
  EXPECT_FALSE(DataManager::hasNotification("402"));
  ASSERT_EQ(DataManager::getSevenDayLoadData().size(), 7U);
  EXPECT_FALSE(canClaim(2));

  tap("cell 1/receive_btn");
  ticks(5);
  EXPECT_EQ(toast(), "领取成功");
  EXPECT_EQ(DataManager::getUserInfo().copper, copper + 3000);
  EXPECT_EQ(DataManager::getSevenDayLoadData()[0].rewardStatus, Status::claimed);

  // Asked again, or too early, nothing comes.
  for (const int day : {1, 2, 0, 8}) {
    dispatchEvent(Events::SevenDay_Controller_SevenDayProxy_Recieve, {day});
    ticks(5);
  }
  EXPECT_EQ(DataManager::getUserInfo().copper, copper + 3000);
}

TEST_F(RewardTest, AnOpenWeekGoesOnAtMidnightUntilTheSeventhDayBringsAHero) {
  openWeek();
  for (int day = 2; day <= 9; ++day) {
    server.moveClock(oneDay);
    ticks(10);
    EXPECT_EQ(DataManager::getSevenDayHowMuchDay(), day);
    EXPECT_TRUE(canClaim(std::min(day, 7)));
  }
  const auto heroes = DataManager::getHeroList().size();
  tap("cell 7/receive_btn");
  ticks(5);
  EXPECT_EQ(DataManager::getHeroList().size(), heroes + 1);
  EXPECT_EQ(DataManager::getSevenDayLoadData()[6].rewardStatus, Status::claimed);
}

}  // namespace
}  // namespace client
