#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
#include "client/events/BattleEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/InfoHeplerEvents.h"
#include "client/events/MallEvents.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

class WhereToObtainTest : public ClientTest {
 protected:
  WhereToObtainTest() { enterTown(); }
  UIPanel& ask(ItemType type, int id) {
    dispatchEvent(Events::InfoHepler_Controller_InfoHeplerView_Show, {type, id, 1});
    ticks(15);
    return view("InfoHeplerView")->panel();
  }
  void rise(int level) {
    UserInfoRecord user = DataManager::getUserInfo();
    user.level = level;
    link.push("User.pushUser", {{"uinfo", writeRecord(user)}});
    ticks(2);
  }
};

TEST_F(WhereToObtainTest, EachKindOfThingHasItsOwnWays) {
  struct Case {
    ItemType type;
    int id;
    std::size_t ways;
    int stages;
  };
  for (const Case& one : {Case{ItemType::hero, 1020, 2, 0}, Case{ItemType::hero, 1010, 1, 0},
                          Case{ItemType::gem, 11003, 1, 0}, Case{ItemType::equipment, 20033, 0, 2},
                          Case{ItemType::fragment, 50011, 0, 0}}) {
    UIPanel& panel = ask(one.type, one.id);
    EXPECT_EQ(panel.child("ways")->children().size(), one.ways) << one.id;
    EXPECT_EQ(panel.list().visible() ? panel.list().count() : 0, one.stages) << one.id;
    EXPECT_EQ(panel.textOf("name"), getToolName({one.type, one.id}));
  }
  constexpr int dropsNowhere = 20270;
  EXPECT_EQ(ask(ItemType::equipment, dropsNowhere).textOf("by_merging"), "通过五星装备炼魂获得");
  tapAt({30, 400});
  EXPECT_FALSE(view("InfoHeplerView"));
}

TEST_F(WhereToObtainTest, AClosedWaySaysFromWhichLevelOnItIsOpen) {
  MallTab opened{};
  listen(Events::Mall_Controller_MallView_Show, [&](const ShowMall& ask) { opened = ask.tab; });
  rise(3);
  ask(ItemType::hero, 1020);
  tap("ways/way 1");
  EXPECT_EQ(toast(), "开放等级5");
  tap("ways/way 2");
  EXPECT_EQ(opened, MallTab::mystery);
  EXPECT_FALSE(view("InfoHeplerView"));
}

TEST_F(WhereToObtainTest, AWayMayLeadToWhatLiesBelow) {
  dispatchEvent(Events::Mall_Controller_MallRecuitView_Show);
  ticks(20);
  dispatchEvent(Events::Hero_Controller_HeroListView_Show);
  dispatchEvent(Events::Mall_Controller_MallRecuitView_Show);
  dispatchEvent(Events::Hero_Controller_HeroInfoView_Show,
                {.hero = DataManager::getHeroList().front().userHeroId});
  ask(ItemType::hero, 1020);
  tap("ways/way 1");
  ticks(20);
  EXPECT_EQ(top()->name(), "MallRecuitView");
}

TEST_F(WhereToObtainTest, AStageThatDropsAPieceIsATapAway) {
  ask(ItemType::equipment, 20030);
  tap("cell 1");
  ticks(15);
  EXPECT_FALSE(view("InfoHeplerView"));
  EXPECT_TRUE(view("SceneView", ViewType::panel));
  ask(ItemType::equipment, 20130);  // beyond where the player has come
  tap("cell 1");
  EXPECT_EQ(toast(), "还未通过本关卡");
  EXPECT_TRUE(view("InfoHeplerView"));
}

}  // namespace
}  // namespace client
