#include "ClientTest.h"
#include "client/events/DuelRules.h"
#include "client/events/PKRankEvents.h"
#include "client/events/PvpEvents.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

class DuelTest : public ClientTest {
 protected:
  DuelTest() {
    enterTown();
    dispatchEvent(Events::Pvp_Controller_PvpView_Show);
    ticks(25);
    tap("cell 4/gate");
    ticks(25);
  }
  testserver::Player& player() { return server.player("@d1"); }
  std::string shown(const char* label) {
    return view("PKRankView", ViewType::panel)->panel().textOf(label);
  }
  void becomeStronger() {
    for (HeroRecord& hero : player().heroes) {
      hero.life *= 50;
      hero.physicalAttack *= 50;
    }
  }
  // One fight, from its button to the touch that ends it.
  void fight() {
    tap("fight_btn");
    ticks(15);
    tap("sure_btn");
    const auto isOver = [this] {
      return view("BattlePKRankWinView") || view("BattlePKRankFailView");
    };
    for (int patience = 0; patience < 12 && !isOver(); ++patience) waitFor(isOver);
    ASSERT_TRUE(isOver()) << "duels are watched to their end";
    ticks(15);
  }
  void leaveFight() {
    tapAt({30, 30});
    ticks(20);
    EXPECT_EQ(view("FightView"), nullptr);
    EXPECT_TRUE(view("PKRankView", ViewType::panel));
  }
};

TEST_F(DuelTest, ThreeVictoriesInARowBringAGift) {
  becomeStronger();
  const auto soulPower = DataManager::getSoulNum();
  std::set<std::string> opponents;
  for (int won = 1; won <= 3; ++won) {
    opponents.insert(shown("enemy_name_txt"));
    fight();
    ASSERT_TRUE(view("BattlePKRankWinView"));
    EXPECT_EQ(view("BattlePKRankWinView")->panel().textOf("tips2"),
              won == 3 ? "本次完成了3连胜，可以领取额外100点魂力奖励" : "");
    leaveFight();
  }
  EXPECT_EQ(opponents.size(), 3);
  EXPECT_EQ(shown("fights_txt"), "剩余 7 次");
  EXPECT_EQ(shown("process_3"), "3/3");
  EXPECT_EQ(shown("process_5"), "3/5");
  EXPECT_EQ(DataManager::getSoulNum(), soulPower + 3 * 150);

  tap("receive_btn");
  ticks(15);
  tap("cell 1/receive_btn");
  ticks(15);
  ASSERT_TRUE(view("PKRankAwardShowView"));
  EXPECT_EQ(DataManager::getSoulNum(), soulPower + 3 * 150 + 100);
  EXPECT_EQ(DataManager::getSoulNum(), player().user.soul);
  EXPECT_EQ(DataManager::getUserInfoSilver(), player().user.copper);
  EXPECT_EQ(shown("soulpower_txt"), std::to_string(player().user.soul));
  tap("close_btn");
  ticks(15);
  tap("close_btn");
  ticks(15);
  EXPECT_FALSE(view("PKRankView", ViewType::panel)->panel().node("tip").visible());
  EXPECT_EQ(writeRecord(DataManager::getUserInfo()), writeRecord(player().user));
}

TEST_F(DuelTest, ADefeatEndsTheStreakAndTheOpponentStays) {
  for (HeroRecord& hero : player().heroes) hero.physicalAttack = hero.life = 1;
  const std::string opponent = shown("enemy_name_txt");
  fight();
  EXPECT_TRUE(view("BattlePKRankFailView"));
  leaveFight();
  EXPECT_EQ(shown("enemy_name_txt"), opponent);
  EXPECT_EQ(shown("process_3"), "0/3");
  tap("challengeRecord_btn");
  ticks(15);
  ASSERT_EQ(DataManager::getPKRankHistory().size(), 1);
  EXPECT_TRUE(DataManager::getPKRankHistory().front().defiant);
}

// With a profile before the answer and without one.
TEST_F(DuelTest, PurchasesAreCountedOnce) {
  const auto ingots = DataManager::getUserInfoGold();
  tap("refresh_btn");
  ticks(60);
  EXPECT_EQ(DataManager::getUserInfoGold(), ingots - 5);
  tap("buy_btn");
  ticks(15);
  EXPECT_EQ(view("PKRankBuyTimeView")->panel().textOf("number_txt"), "18元宝");
  tap("buy_btn");
  ticks(5);
  EXPECT_EQ(toast(), "购买次数成功！！");
  EXPECT_EQ(shown("fights_txt"), "剩余 11 次");
  EXPECT_EQ(DataManager::getUserInfoGold(), ingots - 5 - 18);
  EXPECT_EQ(DataManager::getUserInfoGold(), player().user.gold);

  ticks(20);
  link.holdAnswers = true;
  tap("refresh_btn");
  link.say(Json({{"act", "Arena.refreshRq"}, {"rc", 1000}, {"reqId", link.sent.back()["reqId"]}})
               .dump());
  ticks(5);
  EXPECT_EQ(DataManager::getUserInfoGold(), ingots - 5 - 18 - 5);
  EXPECT_TRUE(view("PKRankView", ViewType::panel)->panel().node("nobody").visible());
}

// All that is in it, from what the tables say.
TEST_F(DuelTest, AGiftIsBookedWhenNoProfileTellsOfIt) {
  server.mood.says["Arena.enter"] = {{"uaf", {{"mwc", 3}, {"pn", 2}}},
                                     {"bo", Json::array({{{"c", 3}, {"n", 1}}})}};
  server.mood.says["Arena.getGift"] = nullptr;
  dispatchEvent(Events::PKRank_Controller_PKRankView_Show);
  ticks(10);
  const auto soulPower = DataManager::getSoulNum(), copper = DataManager::getUserInfoSilver();
  tap("receive_btn");
  ticks(15);
  tap("cell 1/receive_btn");
  ticks(15);
  ASSERT_TRUE(view("PKRankAwardShowView"));
  for (const ItemRef& thing : giftOf(duelGoals.front()))
    EXPECT_EQ(thing.count, thing.type == ItemType::soulPower
                               ? DataManager::getSoulNum() - soulPower
                               : DataManager::getUserInfoSilver() - copper);
}

TEST_F(DuelTest, WhoHasBeatenEverybodyStillGetsHisGifts) {
  link.holdAnswers = true;
  dispatchEvent(Events::PKRank_Controller_PKRankView_Show);
  link.say(Json({{"act", "Arena.enterRq"},
                 {"rc", DuelCode::nobodyLeft},
                 {"reqId", link.sent.back()["reqId"]},
                 {"dt",
                  {{"uaf", {{"mwc", 8}, {"wc", 8}, {"wn", 8}, {"pn", 2}}},
                   {"bo", Json::array({{{"c", 8}, {"n", 1}}})}}}})
               .dump());
  ticks(10);
  EXPECT_EQ(toast(), "你已经独孤求败，没有对手了！！");
  UIPanel& arena = view("PKRankView", ViewType::panel)->panel();
  EXPECT_TRUE(arena.node("nobody").visible());
  EXPECT_FALSE(arena.button("fight_btn").enabled());
  EXPECT_TRUE(arena.node("tip").visible());
  tap("receive_btn");
  ticks(15);
  EXPECT_TRUE(view("PKRankAwardView"));
}

TEST(DuelRules, EachPurchaseDoublesThePriceUpToALimit) {
  EXPECT_EQ(duelPrice(0), 18);
  EXPECT_EQ(duelPrice(3), 144);
  EXPECT_EQ(duelPrice(4), 288);
  EXPECT_EQ(duelPrice(9), 288);
}

// Which goal a victory tells of.
TEST_F(DuelTest, AVictoryTellsOfTheGoalThatItHasReached) {
  struct Case {
    int streak, total;
    const char *had3, *had5, *had8;
    const char* told;
  };
  const std::string none, three = "本次完成了3连胜", five = "本次完成了5连胜",
                          eight = "本次完成了累积8次胜";
  for (const auto& [streak, total, had3, had5, had8, told] :
       {Case{3, 3, "0", "0", "0", three.c_str()},
        {5, 8, "1", "0", "0", five.c_str()},
        {3, 8, "1", "0", "0", eight.c_str()},
        {4, 7, "1", "0", "0", none.c_str()},
        {6, 6, "1", "1", "0", none.c_str()}}) {
    DataManager::updateUserPKRank({.winCount = streak, .totalWin = total});
    dispatchEvent(Events::PKRank_Controller_PKRankFightResult_Show,
                  FightResultRecord{.type = FightKind::PKRankFight,
                                    .result = FightOutcome::attackerWon,
                                    .userPKRank = UserPKRankRecord{.winCount = streak},
                                    .isAward3 = had3,
                                    .isAward5 = had5,
                                    .isAward8 = had8});
    const std::string words = view("BattlePKRankWinView")->panel().textOf("tips2");
    EXPECT_EQ(words.substr(0, std::string(told).size()), told) << streak << " of " << total;
    EXPECT_EQ(words.empty(), !*told);
    ticks(10);
    tapAt({30, 30});
    ticks(10);
  }
}

}  // namespace
}  // namespace client
