#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Texts.h"
#include "client/events/BattleEvents.h"
#include "client/events/CornucopiaEvents.h"
#include "client/events/PKRankEvents.h"
#include "client/events/PkEvents.h"
#include "client/events/VipEvents.h"
#include "client/layer/Controls.h"

namespace client {
namespace {

// What can be had so and so often a day is there again after midnight, also on the screen that the
// player is looking at.
class NewDayTest : public ClientTest {
 protected:
  NewDayTest() { enterTown(); }

  void sleep() {
    clock.advance(24 * 3'600'000);
    ticks(60);
  }
  std::string shown(const char* screen, ViewType type, const char* text) {
    const auto label = controlOf(*view(screen, type), text);
    return label ? textOf(*label) : "";
  }
};

TEST_F(NewDayTest, AnOpenScreenShowsWhatTheDayBrings) {
  struct Case {
    const char* screen;
    ViewType type;
    Notice opens;
    const char* text;
    std::vector<const char*> taps;  // that use it up, or buy more of it for this day
  };
  for (const Case& one : {Case{"CornucopiaView",
                               ViewType::panel,
                               Events::Cornucopia_Controller_CornucopiaView_Show,
                               "cell 2/times_txt",
                               {"cell 2"}},
                          Case{"PkView",
                               ViewType::panel,
                               Events::Pk_Controller_PkView_Show,
                               "pk_num_txt",
                               {"buychance_btn", "buy_btn"}},
                          Case{"PKRankView",
                               ViewType::panel,
                               Events::PKRank_Controller_PKRankView_Show,
                               "fights_txt",
                               {"buy_btn", "buy_btn"}},
                          Case{"ExchangeView",
                               ViewType::dialog,
                               Events::Pk_Controller_ExchangeView_Show,
                               "refreshes_left",
                               {"refresh_btn"}}}) {
    SCOPED_TRACE(one.screen);
    one.opens.send();
    ticks(30);
    const std::string before = shown(one.screen, one.type, one.text);
    for (const char* button : one.taps) {
      tap(button);
      ticks(20);
    }
    EXPECT_NE(shown(one.screen, one.type, one.text), before);
    sleep();
    EXPECT_EQ(shown(one.screen, one.type, one.text), before);
  }
}

TEST_F(NewDayTest, AStageThatWasUsedUpCanBeFoughtAgain) {
  server.player("@d1").user.power = 500;
  link.push("User.pushUser", {{"uinfo", server.userInfo(server.player("@d1"))}});
  dispatchEvent(Events::Battle_Controller_SceneView_Show,
                {.chapter = ChapterId(1), .stage = StageId(3)});
  ticks(20);
  tap("cell 5/sweep");
  ticks(15);
  tap("add_ten_btn");
  tap("sure_btn");
  ticks(40);
  tap("close_btn");
  tap("cell 5/fight");
  ticks(15);
  ASSERT_TRUE(view("ConsumeWarnView")) << "a new beginning costs ingots today";
  tap("cancel_btn");
  sleep();
  tap("cell 5/fight");
  ticks(15);
  EXPECT_FALSE(view("ConsumeWarnView"));
  EXPECT_TRUE(view("FightView"));
}

TEST_F(NewDayTest, TheNextGiftLiesWhereTheLastOneWasTaken) {
  dispatchEvent(Events::Vip_Controller_VipView_Show);
  ticks(20);
  tap("receive_btn");
  ticks(10);
  const auto offered = [this] { return view("VipView")->panel().node("receive_btn").visible(); };
  EXPECT_FALSE(offered());
  sleep();
  EXPECT_TRUE(offered());
}

}  // namespace
}  // namespace client
