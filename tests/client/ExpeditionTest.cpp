// A march through all camps, by its real buttons.
#include <fmt/format.h>

#include <set>

#include "ClientTest.h"
#include "client/components/FormationPlaces.h"
#include "client/components/ScrollGridView.h"
#include "client/events/Controller.h"
#include "client/events/ExpeditionEvents.h"
#include "client/events/FightRequests.h"
#include "client/events/PvpEvents.h"
#include "client/expedition/ExpeditionView.h"
#include "client/fight/FightView.h"
#include "client/layer/Controls.h"
#include "client/store/PlayerState.h"
#include "engine/controls/ScrollArea.h"

namespace client {
namespace {

class ExpeditionTest : public ClientTest {
 protected:
  ExpeditionTest() { enterTown(); }

  testserver::Player& me() { return server.player("@d1"); }
  void makeHeroes(int strength) {
    for (HeroRecord& hero : me().heroes)
      hero.life = hero.physicalAttack = hero.physicalDefense = strength;
  }
  void openMap() {
    dispatchEvent(Events::Expedition_Controller_ExpeditionView_Show);
    ticks(10);
  }
  void openTeam(int camp) {
    tap(fmt::format("camp {}", camp));
    tap("challenge_btn");
    ticks(5);
  }
  ScrollGridView& others() { return view("ExpeditionEmbattleView")->panel().list(); }
  std::string sent() {
    for (auto one = link.sent.rbegin(); one != link.sent.rend(); ++one)
      if (engine::json::text(*one, "act") == "Expedition.changePos") return (*one)["dt"].dump();
    return "";
  }
  // Whoever can still walk takes the free places.
  void fillTeam() {
    for (int place = 1; place <= FormationPlaces::count; ++place) {
      tapAt(FormationPlaces::placeOf(place));
      ticks(2);
      const auto stands = [&] {
        return std::ranges::any_of(DataManager::getExpeditionPosList(),
                                   [&](const HeroRecord* hero) { return hero->pos == place; });
      };
      const auto heroes = DataManager::getUnExpeditionPosList();
      for (std::size_t i = 0; i < heroes.size() && !stands(); ++i) {
        if (heroes[i]->life <= 0) continue;
        tap(fmt::format("cell {}", i + 2));
        ticks(5);
      }
    }
  }
  bool fight() {
    tap("challenge_btn");
    const auto over = [this] {
      return view("BattlePKRankWinView") || view("BattlePKRankFailView");
    };
    for (int i = 0; i < 600 && !over(); ++i) {
      ticks(10);
      auto* fight = dynamic_cast<FightView*>(view("FightView"));
      DataManager::saveJumpStatus(1);  // nobody may skip these but tests
      if (fight && fight->logic() && fight->logic()->state().node("jump_btn").visible())
        fight->logic()->jumpFight();
    }
    const bool won = view("BattlePKRankWinView");
    for (int i = 0; i < 20 && over(); ++i) {
      ticks(15);
      tapAt({60, 240});
    }
    ticks(15);
    return won;
  }
  // The same when nobody cares to watch.
  void fightUnseen() {
    tap("back_btn");
    sendReq(Requests::FightProxy_fight, {.targetType = FightKind::expeditionFight,
                                         .exId = DataManager::getExpeditionData().exId});
    ticks(5);
    openMap();
  }
  static std::set<std::string> fallen() {
    std::set<std::string> found;
    for (const HeroRecord* hero : DataManager::getUnExpeditionPosList())
      if (hero->life == 0) found.insert(hero->userHeroId.text());
    return found;
  }
};

TEST_F(ExpeditionTest, FifteenCampsWithALossOnTheWay) {
  openMap();
  constexpr int strong = 100'000;
  for (int camp = 1; camp <= expeditionCamps; ++camp) {
    SCOPED_TRACE(camp);
    if (camp == 3) {
      makeHeroes(1);
      openTeam(camp);
      EXPECT_FALSE(fight());
      EXPECT_TRUE(DataManager::getExpeditionPosList().empty()) << "the fallen stay behind";
      save("expedition_lost");
      const auto before = fallen();
      EXPECT_EQ(before.size(), 6u);
      remake();
      game->start();
      ASSERT_TRUE(waitFor([&] { return view("HomeView", ViewType::panel) != nullptr; }));
      openMap();
      EXPECT_EQ(fallen(), before) << "wounds last";
    }
    makeHeroes(strong);
    openTeam(camp);
    fillTeam();
    if (camp == 3) {
      ASSERT_TRUE(fight());
    } else {
      fightUnseen();
    }
    EXPECT_THROW(tap(fmt::format("camp {}", camp)), std::runtime_error) << "nobody stands there";
    const auto jade = DataManager::getUserInfo().darkJade;
    tap(fmt::format("box {}", camp));
    tap("get_btn");
    ticks(5);
    EXPECT_EQ(toast(), "领取成功");
    EXPECT_EQ(DataManager::getUserInfo().darkJade - jade, 20 + 10 * camp);
  }
  EXPECT_TRUE(isOver(DataManager::getExpeditionData()));

  tap("shop_btn");
  ticks(20);
  const auto jade = DataManager::getUserInfo().darkJade;
  tap("cell 1/exchange_btn");
  ticks(10);
  EXPECT_EQ(toast(), "兑换成功");
  EXPECT_LT(DataManager::getUserInfo().darkJade, jade);
  tap("close_btn");

  tap("reset_btn");
  ticks(10);
  EXPECT_EQ(DataManager::getExpeditionData().index, 1);
  EXPECT_EQ(DataManager::getExpeditionResetTimes(), 1);
  EXPECT_TRUE(fallen().empty()) << "everybody is whole again";
  openTeam(1);
}

TEST_F(ExpeditionTest, TheLineUpIsSetByTapsAndDrags) {
  for (HeroRecord& hero : me().heroes) hero.pos = 0;
  openMap();
  openTeam(1);
  tap("challenge_btn");
  EXPECT_EQ(toast(), "阵位上无武将");
  tap("cell 2");
  ticks(5);
  const HeroList team = DataManager::getExpeditionPosList();
  ASSERT_EQ(team.size(), 1u);
  EXPECT_EQ(team[0]->pos, 1);
  const std::string id = team[0]->userHeroId.text();
  EXPECT_EQ(sent(), fmt::format(R"({{"hId1":{},"p1":1,"p2":0}})", id)) << "nobody stood there";

  drag(FormationPlaces::placeOf(1) + Vec2{0, 30},
       FormationPlaces::placeOf(5) - FormationPlaces::placeOf(1));
  EXPECT_EQ(DataManager::getExpeditionPosList().at(0)->pos, 5);
  EXPECT_EQ(sent(), fmt::format(R"({{"hId1":{},"p1":5,"p2":1}})", id));
  tapAt(FormationPlaces::placeOf(2));
  server.mood = {.code = 2107, .codeOf = "Expedition.changePos"};
  drag(FormationPlaces::placeOf(5) + Vec2{0, 30},
       FormationPlaces::placeOf(3) - FormationPlaces::placeOf(5));
  EXPECT_EQ(DataManager::getExpeditionPosList().at(0)->pos, 5) << "the server refused";
  server.mood = {};
  tap("leave_btn");  // he is chosen nevertheless
  ticks(5);
  EXPECT_TRUE(DataManager::getExpeditionPosList().empty());
  EXPECT_EQ(sent(), fmt::format(R"({{"hId1":{},"p1":0}})", id));
}

TEST_F(ExpeditionTest, TheMapKeepsToTheFinger) {
  openMap();
  DataManager::saveExpeditionData({{"inx", 15}, {"st", 1}, {"bs", 1}});
  auto& march = dynamic_cast<ExpeditionView&>(*view("ExpeditionView", ViewType::panel));
  march.update();
  const auto offset = [&] { return march.getPanel()->part<ScrollArea>("map").offset().x; };
  const auto expectAfter = [&](Vec2 from, float by, float at) {
    drag(from, {by, 0});
    EXPECT_EQ(offset(), at) << from.x << " by " << by;
  };
  EXPECT_EQ(offset(), -1660) << "its end is not passed";
  expectAfter({633, 178}, 200, -1460);
  EXPECT_FALSE(view("BoxAwardView")) << "a box was dragged, not tapped";
  expectAfter({20, 60}, 200, -1460);
  expectAfter({400, 60}, 0, -1460);
  expectAfter({400, 60}, -300, -1660);
  for (int i = 0; i < 5; ++i) drag({60, 60}, {700, 0});
  EXPECT_EQ(offset(), 0);
}

TEST_F(ExpeditionTest, AnEnemyIsTappedOnceAndDragsTheMapWithHim) {
  openMap();
  const Vec2 head =
      controlOf(*view("ExpeditionView", ViewType::panel), "camp 1")->toScreen()({0, 60});
  drag(head, {-100, 0});
  EXPECT_FALSE(view("MonsterEmbattleView"));
  const auto asked = link.sent.size();
  tapAt(head - Vec2{100, 0});
  ticks(5);
  EXPECT_TRUE(view("MonsterEmbattleView"));
  EXPECT_EQ(link.sent.size(), asked + 1);
}

TEST_F(ExpeditionTest, OnlySoManyMarchesADay) {
  DataManager::saveVipLevel(me().user.vipLevel = 6);  // two resets
  openMap();
  const auto ingots = me().user.gold;
  tap("reset_btn");
  ticks(10);
  EXPECT_EQ(me().user.gold, ingots) << "the first is free";
  tap("reset_btn");
  tap("sure_btn");
  ticks(10);
  EXPECT_EQ(me().user.gold, ingots - 180);
  tap("reset_btn");
  EXPECT_EQ(toast(), "今日重置次数已用尽");

  // The server knows better than an old screen, and the map can be used again.
  DataManager::saveExpeditionResetTimes(0);
  tap("reset_btn");
  ticks(10);
  EXPECT_EQ(toast(), "刷新次数不足");
  server.mood = {.code = 2103, .codeOf = "Expedition.replace"};
  tap("reset_btn");
  ticks(10);
  EXPECT_EQ(toast(), "元宝不足");
  tap("rule_btn");
  EXPECT_TRUE(view("CheckRuleView"));
}

TEST_F(ExpeditionTest, TheWayBackLeadsToTheContests) {
  dispatchEvent(Events::Pvp_Controller_PvpView_Show);
  ticks(10);
  openMap();
  tap("back_btn");
  ticks(10);
  EXPECT_TRUE(view("PvpView", ViewType::panel));
}

TEST_F(ExpeditionTest, NobodyIsFoughtWhoIsNotThere) {
  openMap();
  server.mood = {.code = 2108, .codeOf = "Expedition.showHero"};
  tap("camp 1");
  ticks(10);
  EXPECT_FALSE(view("MonsterEmbattleView")->panel().button("challenge_btn").enabled());
}

TEST_F(ExpeditionTest, AnEnemyOutsideTheLineDoesNotHideTheOthers) {
  openMap();
  server.act("Expedition.showHero", [](testserver::Player& player) -> Json {
    std::vector<HeroRecord> enemies(player.heroes.begin(), player.heroes.begin() + 3);
    enemies[0].pos = 0;
    enemies[1].pos = 2;
    enemies[2].pos = 7;
    return {{"bo", writeRecord(enemies)}, {"name", "守营的人"}, {"id", 7}};
  });
  tap("camp 1");
  ticks(10);
  tap("enemy 2");
  tap("challenge_btn");
  EXPECT_TRUE(view("ExpeditionEmbattleView"));
}

// The name becomes part of a path.
TEST_F(ExpeditionTest, AFigureThatNobodyKnowsIsSomebodyElse) {
  for (const char* name : {"", "4711", "../../secret", "1010/..", "aokesi", "1010"})
    EXPECT_NO_THROW(NpcBone(std::string(name))) << name;
}

}  // namespace
}  // namespace client
