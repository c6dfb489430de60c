#include "ClientTest.h"
#include "client/events/ArenaEvents.h"
#include "client/events/BattleEvents.h"
#include "client/events/PKRankEvents.h"
#include "client/events/PkEvents.h"
#include "client/events/PvpEvents.h"
#include "client/fight/FightView.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

class LadderTest : public ClientTest {
 protected:
  LadderTest() {
    enterTown();
    dispatchEvent(Events::Pvp_Controller_PvpView_Show);
    ticks(25);
    tap("cell 1/gate");
    ticks(25);
  }
  // A fight is watched until its skip button comes, and ends there.
  void skipFight() {
    const auto bar = [this]() -> UIPanel& {
      return static_cast<FightView*>(view("FightView"))->logic()->state();
    };
    ASSERT_TRUE(waitFor([&] { return view("FightView") && bar().node("jump_btn").visible(); }));
    tapAt(bar().node("jump_btn").toScreen()({0, 0}));
  }
};

TEST_F(LadderTest, WhoBeatsARivalTakesHisPlace) {
  const int before = DataManager::getRank(), left = DataManager::getPkTimeLimit();
  const auto prestige = DataManager::getScore();
  ASSERT_GT(before, 1);
  tap("cell 1/pk_btn");
  skipFight();
  ASSERT_TRUE(waitFor([this] { return view("PkResultWinView") || view("PkResultFailedView"); }));
  const bool won = view("PkResultWinView") != nullptr;
  EXPECT_EQ(DataManager::getPkTimeLimit(), left - 1);
  EXPECT_EQ(won, DataManager::getRank() < before);
  EXPECT_GT(DataManager::getScore(), prestige);
  EXPECT_EQ(DataManager::getScore(), server.player("@d1").user.prestige);
  ticks(15);
  tap("sure_btn");
  ticks(20);
  EXPECT_EQ(view("FightView"), nullptr);
  EXPECT_TRUE(view("PkView", ViewType::panel));
  if (won) EXPECT_TRUE(view("PkHistoryResultView")) << "he has never stood higher";
  expectSameAsServer();
}

TEST_F(LadderTest, WhoIsWeakFindsTheWeakestRivalsBeforeHim) {
  tap("back_btn");
  ticks(25);
  server.player("@d1").heroes.clear();
  link.push("User.pushUserData", server.snapshot(server.player("@d1")));
  ticks(5);
  dispatchEvent(Events::Pk_Controller_PkView_Show);
  ticks(25);
  for (const char* rival : {"cell 3", "cell 5"}) {  // the last three stand side by side
    tap(rival);
    ticks(10);
    ASSERT_TRUE(view("PlayerEmbattleView")) << rival;
    view("PlayerEmbattleView")->Close();
  }
}

// A fight can begin while the last one's result still waits for a touch.
TEST_F(LadderTest, AResultNeverStaysBelowItsFight) {
  for (const auto* door :
       {&Events::Pk_Controller_PkResultView_Show, &Events::PKRank_Controller_PKRankFightResult_Show,
        &Events::Arena_Controller_ArenaResultView_Show,
        &Events::Battle_Controller_RoomResult_Show}) {
    const auto end = [door](FightOutcome how) { dispatchEvent(*door, {.result = how}); };
    end(FightOutcome::attackerWon);
    const View* result = top();
    dispatchEvent(Events::Pk_Controller_RewardListView_Show);  // stands for the next fight
    end(FightOutcome::attackerWon);
    EXPECT_EQ(top(), result) << door->name;
    game->views.closeAll(ViewType::dialog);
  }
}

TEST_F(LadderTest, AChallengeIsBoughtForWhatTheDialogSays) {
  const auto ingots = DataManager::getUserInfo().gold;
  const int left = DataManager::getPkTimeLimit();
  tap("buychance_btn");
  ticks(15);
  tap("buy_btn");
  ticks(5);
  EXPECT_EQ(toast(), "购买成功");
  EXPECT_EQ(DataManager::getUserInfo().gold, ingots - 20);
  EXPECT_EQ(DataManager::getPkTimeLimit(), left + 1);
  EXPECT_EQ(DataManager::getUserPKInfo().buyTimesMoney, 40);
}

TEST_F(LadderTest, OtherRivalsCostCopperOnce) {
  const auto copper = DataManager::getUserInfo().copper;
  tap("fresh_btn");
  ticks(5);
  EXPECT_EQ(DataManager::getUserInfo().copper, copper - 100);
  // Some servers send no profile: then the answer counts.
  link.holdAnswers = true;
  tap("fresh_btn");
  link.say(
      Json({{"act", "Pk.replaceRq"}, {"rc", 1000}, {"reqId", link.sent.back()["reqId"]}}).dump());
  ticks(5);
  EXPECT_EQ(DataManager::getUserInfo().copper, copper - 200);
}

}  // namespace
}  // namespace client
