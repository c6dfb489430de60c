#include <gmock/gmock.h>

#include "ClientTest.h"
#include "client/events/LoadingEvents.h"
#include "client/events/UserEvents.h"

namespace client {
namespace {

class LoadingTest : public ClientTest {
 protected:
  void untilTheBarWaits() {
    server.letIn("@d1");
    game->start();
    ticks(60);
    ASSERT_TRUE(view("LoadingView", ViewType::loading));
    EXPECT_EQ(view("LoadingView", ViewType::loading)->panel().textOf("progress_val"), "加载中:90%");
    EXPECT_TRUE(game->tables.forcesDrops.isLoaded());
  }
  void press(const char* button) {
    ASSERT_TRUE(waitFor([this] { return view("WarnView", ViewType::warn) != nullptr; }));
    ticks(12);
    tap(*view("WarnView", ViewType::warn), button);
  }
  bool reachesTheTown() {
    return waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; });
  }
};

TEST_F(LoadingTest, ALostConnectionHoldsItUpOnlyForAWhile) {
  link.holdAnswers = true;
  untilTheBarWaits();
  link.drop();
  link.holdAnswers = false;
  press("sure_btn");
  EXPECT_TRUE(reachesTheTown());
}

TEST_F(LoadingTest, LostDataCanBeAskedForAgain) {
  server.mood.silent = true;
  link.holdAnswers = true;
  untilTheBarWaits();
  ticks(30 * 30);
  server.mood.silent = link.holdAnswers = false;
  press("close_btn");
  EXPECT_TRUE(reachesTheTown());
}

TEST_F(LoadingTest, DataWithoutAPlayerDoNotOpenTheTown) {
  link.holdAnswers = true;
  untilTheBarWaits();
  link.say(R"({"act":"User.pushUserData","rc":1000,"dt":{}})");
  ticks(30);
  EXPECT_TRUE(view("LoadingView", ViewType::loading));
  link.release();
  EXPECT_TRUE(reachesTheTown());
}

TEST_F(LoadingTest, AServerErrorBeforeTheFirstDataBeginsTheLoginAnew) {
  server.mood.code = 3000;
  untilTheBarWaits();
  server.mood.code = 0;
  press("sure_btn");
  EXPECT_TRUE(reachesTheTown());
  EXPECT_FALSE(view("LoadingView", ViewType::loading));
}

TEST_F(LoadingTest, TheNewsOpenOnceTheFirstStepIsBehindThePlayer) {
  enterTown();
  EXPECT_FALSE(view("LatestNewsView"));
  server.letIn("@d1").guideKeys = {"1"};
  remake();
  game->start();
  ASSERT_TRUE(reachesTheTown());
  EXPECT_TRUE(view("LatestNewsView"));
  EXPECT_TRUE(ConfigManager::getLocalValueByKey("first_login_day").is_number());
  // The login may begin again in the same run, and more than once.
  dispatchEvent(Events::Data_Ready);
  game->startup(false);
  EXPECT_TRUE(reachesTheTown());
}

TEST_F(LoadingTest, TheDoorsOpenOnceBarAndFightAreReady) {
  enterTown();
  const auto show = [] { dispatchEvent(Events::Loading_Controller_WaitView_Show); };
  const auto ready = [] { dispatchEvent(Events::Loading_Controller_WaitView_Close); };
  const auto covers = [this] { return view("WaitView", ViewType::loading) != nullptr; };
  ready();  // nothing waits
  show();
  ticks(30);
  save("doors_closed");
  ticks(70);
  EXPECT_TRUE(covers());
  save("doors");
  tapAt({446, 340});  // the heroes' hall stands behind them
  ticks(10);
  EXPECT_EQ(toast(), "");
  ready();
  ticks(6);
  save("doors_opening");
  show();  // the next fight begins while they open
  ticks(20);
  EXPECT_TRUE(covers());
  ready();  // before the bar is full
  ticks(10);
  EXPECT_TRUE(covers());
  ticks(60);
  EXPECT_FALSE(covers());
}

}  // namespace
}  // namespace client
