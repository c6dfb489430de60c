/*
 * Checks rewards for payments, the states of the gifts, the VIP level shown and the order of the
 * packages on sale.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class PaymentsTest : public StoreTest {};

TEST_F(PaymentsTest, RewardsAreClaimed) {
  saveUserTotalPayRewards(json(R"([{"rid":7,"st":0,"tlm":1},{"rid":8}])"));
  // An update finds its reward by rid and keeps what it does not carry, so the limit of 1
  // survives. The next one names rid 9, which is not in the list, and adds nothing.
  setUserTotalPayRewards(json(R"({"rid":7,"ts":1,"st":1})"));
  setUserTotalPayRewards(json(R"({"rid":9,"ts":1,"st":1})"));
  EXPECT_EQ(getUserTotalPayRewards()[0].status, ClaimState::claimed);
  EXPECT_EQ(getUserTotalPayRewards()[0].timesLimit, 1);
  EXPECT_EQ(getUserTotalPayRewards()[1].status, ClaimState::notYet);
  saveUserTotalDayPayRewards(json(R"([{"rid":1,"st":0,"day":3}])"));
  setUserTotalDayPayRewards(json(R"({"rid":1,"st":1})"));
  EXPECT_EQ(getUserTotalDayPayRewards()[0].st, ClaimState::claimed);
  const auto merged = mergeOncePayAndTotalPayRewards();
  // The first-charge gift leads, followed by the two rewards for the total; the daily one is not
  // merged.
  ASSERT_EQ(merged.size(), 3u);
  EXPECT_TRUE(merged[0].first);
  EXPECT_EQ(merged[0].reward.giftList, getFirstGiftInfo());
  EXPECT_FALSE(merged[1].first);
}

TEST_F(PaymentsTest, GiftsFollowTheirStates) {
  refreshVipData();
  EXPECT_EQ(getVipData(), VipGift::none) << "nothing is known yet";
  saveVipData(json(R"({"tp":1,"st":1})"));
  refreshVipData();
  EXPECT_EQ(getVipData(), VipGift::claimed);
  struct Case {
    FirstCharge status;
    bool never, toBeHad;
  };
  // An unknown state counts neither as never charged nor as claimed, so the gift still shows as to
  // be had.
  for (const auto& [status, never, toBeHad] :
       {Case{FirstCharge::none, true, true}, Case{FirstCharge::charged, false, true},
        Case{FirstCharge::claimed, false, false}, Case{FirstCharge::unknown, false, true}}) {
    saveVipFirstChargeData(status);
    EXPECT_EQ(isVipFirstChargeData(), never);
    EXPECT_EQ(isGetVipFirstCharge(), toBeHad);
  }
  EXPECT_FALSE(getFirstGiftInfo().empty());
  EXPECT_FALSE(getVipGiftByVipLevel(3).empty());
  EXPECT_FALSE(getVipGiftByVipLevel(0).empty()) << "beginners have one too";
}

TEST_F(PaymentsTest, TheShownLevelFollowsWhatWasPaid) {
  // The sum is widened to 64 bits here so that ten times the top level's need cannot overflow an
  // int.
  const auto need = [](int level) -> std::int64_t { return getNeedMoneyByLevel(level); };
  struct Case {
    int stored;
    std::int64_t paid;
    int shown;
  };
  // The level shown is the highest one that the payments cover, but never less than the stored
  // one: one short of level 6 shows 5, and nothing paid still shows 3. Level 17 is the end,
  // however much was paid.
  for (const auto& [stored, paid, shown] :
       {Case{3, need(3), 3}, Case{3, need(5), 5}, Case{3, need(6) - 1, 5}, Case{3, 0, 3},
        Case{16, need(17), 17}, Case{17, 0, 17}, Case{0, need(17) * 10, 17}}) {
    const VipProgress vip = vipProgress(stored, paid);
    EXPECT_EQ(vip.level, shown) << stored << " " << paid;
    EXPECT_EQ(vip.isTop(), shown == 17);
    // At the top there is no next level to ask the need for.
    if (!vip.isTop()) EXPECT_EQ(vip.missing(), need(shown + 1) - paid);
  }
}

TEST_F(PaymentsTest, TheCheapestPackageComesFirst) {
  saveGoldSetList(json(R"([{"id":1,"mo":30},{"id":2,"mo":6},{"id":3,"mo":98}])"));
  EXPECT_EQ(getGoldSetList().front()->id, 2);
  // An empty message clears the list rather than keeping the old packages.
  saveGoldSetList(Json());
  EXPECT_TRUE(getGoldSetList().empty());
}

}  // namespace
}  // namespace client
