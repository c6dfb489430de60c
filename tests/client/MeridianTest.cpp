#include <fmt/format.h>

#include "ClientTest.h"
#include "client/components/Texts.h"
#include "client/events/HeroEvents.h"
#include "client/events/MeridianEvents.h"
#include "client/events/UserEvents.h"
#include "client/layer/Controls.h"
#include "client/meridian/Carousel.h"
#include "client/store/PlayerState.h"
#include "testserver/Growth.h"

namespace client {
namespace {

int ticksToRest(Carousel& ring) {
  int ticks = 0;
  while (ring.isMoving() && ++ticks < 1000) ring.tick();
  return ticks;
}

TEST(CarouselTest, AFingerTurnsItByWholeSlots) {
  struct Drag {
    float way;
    int front, ticks;
  };
  // 72 points are one slot; half a slot goes back, a little more goes on.
  for (const Drag& drag : {Drag{36, 1, 5}, {37, 9, 5}, {72, 9, 0}, {-72, 2, 0}, {800, 8, 2}}) {
    Carousel ring;
    ring.drag(drag.way);
    ring.release();
    EXPECT_EQ(ring.front(), drag.front) << drag.way;
    EXPECT_EQ(ticksToRest(ring), drag.ticks) << drag.way;
    EXPECT_EQ(ring.placeOf(ring.front()), (Vec2{252, 96})) << drag.way;
  }
}

TEST(CarouselTest, ABallComesToTheFrontTheShortWay) {
  for (int ball = 1; ball <= Carousel::count; ++ball) {
    Carousel ring;
    ring.bringToFront(ball);
    EXPECT_EQ(ring.front(), ball);
    EXPECT_LE(ticksToRest(ring), 40) << ball;
  }
}

class MeridianTest : public ClientTest {
 protected:
  MeridianTest() { enterTown(); }
  testserver::Player& player() { return server.player("@d1"); }
};

TEST_F(MeridianTest, ANodeOpensWithPatienceAndGainsLevels) {
  const WireId hero = 500;
  player().user.exploit = player().user.goldenPills = player().user.soul = 1'000'000;
  link.push("User.pushUser", {{"uinfo", writeRecord(player().user)}});
  const auto before = DataManager::getHeroById(hero)->physicalAttack;
  dispatchEvent(Events::Meridian_Controller_MeridianView_Show, hero);
  ticks(30);
  ASSERT_TRUE(view("MeridianView"));
  tap("open_node_btn");
  ticks(20);
  int tries = 0;
  const auto open = [&] {
    return std::ranges::count_if(DataManager::getMeridianInfoListByIdAndType(hero, 1),
                                 [](const auto* node) { return node->level > 0; });
  };
  for (; open() < 4 && tries < 60; ++tries) {
    tap("open_btn");
    ticks(10);
  }
  EXPECT_LT(tries, 60) << "full luck always succeeds";
  EXPECT_GT(DataManager::getHeroById(hero)->physicalAttack, before);
  tap("nodes/sheet/node 4");
  ticks(20);
  tap("raise_btn");
  ticks(10);
  EXPECT_EQ(toast(), "恭喜升级");
  EXPECT_EQ(writeRecord(DataManager::getListMeridian()),
            writeRecord(player().part<testserver::rules::Meridians>().nodes));
  EXPECT_EQ(writeRecord(*DataManager::getHeroById(hero)), writeRecord(player().held(hero)));
}

TEST_F(MeridianTest, NobodyElseIsChosenWhileTheRingTurns) {
  dispatchEvent(Events::Meridian_Controller_MeridianView_Show, WireId(500));
  ticks(30);
  const auto name = [&] { return view("MeridianView")->panel().textOf("hero_name"); };
  const std::string first = name();
  constexpr Vec2 secondInTheStrip{209, 320}, thirdInTheStrip{295, 320};
  const auto tapOthers = [&] {
    for (const Vec2 place : {secondInTheStrip, thirdInTheStrip}) tapAt(place);
  };
  tap("right_btn");
  ticks(2);
  tapOthers();
  EXPECT_EQ(name(), first);
  ticks(20);
  tapOthers();
  EXPECT_NE(name(), first);
}

TEST_F(MeridianTest, WhateverLiesBelowShowsTheNewStrength) {
  player().user.exploit = player().user.goldenPills = player().user.soul = 1'000'000;
  player().give({{ItemType::material, KnownItem::taiChiStone, 100}});  // asked for by last nodes
  link.push("User.pushUser", {{"uinfo", writeRecord(player().user)}});
  const WireId hero = DataManager::getHeroByBattlePos(1)->userHeroId;
  const auto attack = [&] { return DataManager::getHeroById(hero)->physicalAttack; };
  const auto openNode = [&] {
    ticks(30);
    tap("open_node_btn");
    ticks(20);
    const int before = attack();
    for (int tries = 0; attack() == before && tries < 60; ++tries) {
      tap("open_btn");
      ticks(10);
    }
    EXPECT_GT(attack(), before);
  };
  dispatchEvent(Events::Meridian_Controller_MeridianView_Show, hero);
  openNode();
  EXPECT_EQ(view("HomeView", ViewType::panel)->panel().textOf("total_power"),
            fmt::format("总战斗力：{}", DataManager::getUserTotalPower()));

  dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Show);
  ticks(25);
  tap("card");
  ticks(20);
  tap("faith_btn");
  openNode();
  EXPECT_EQ(view("HeroInfoView")->panel().textOf("attack_value"), std::to_string(attack()));
  EXPECT_EQ(textOf(*controlOf(*view("HeroEmbattleView", ViewType::panel),
                              "HeroEmbattleCenterView/att_txt")),
            std::to_string(attack()));
}

TEST_F(MeridianTest, WhoeverLogsInNextSeesHisOwn) {
  dispatchEvent(Events::Meridian_Controller_MeridianView_Show, WireId(500));
  ticks(30);
  EXPECT_FALSE(DataManager::getListMeridian().empty());
  player().part<testserver::rules::Meridians>().nodes.clear();
  link.push("User.pushUserData", server.snapshot(player()));
  ticks(20);
  EXPECT_TRUE(DataManager::getListMeridian().empty());
  EXPECT_TRUE(view("MeridianView"));
}

TEST_F(MeridianTest, WhatIsLackingLeadsToWhereItIsWon) {
  player().user.goldenPills = 0;
  link.push("User.pushUser", {{"uinfo", writeRecord(player().user)}});
  dispatchEvent(Events::Meridian_Controller_MeridianView_Show, WireId(500));
  ticks(30);
  tap("open_node_btn");
  ticks(20);
  tap("open_btn");
  ticks(20);
  ASSERT_TRUE(view("RemindView"));
  EXPECT_TRUE(view("RemindView")->panel().node("mingwen").visible());
}

}  // namespace
}  // namespace client
