#include <algorithm>

#include "ClientTest.h"
#include "client/components/FormationPlaces.h"
#include "client/events/EquipmentEvents.h"
#include "client/events/HeroEvents.h"
#include "client/layer/Controls.h"
#include "client/store/HeroListSorter.h"
#include "client/store/PlayerState.h"
#include "testserver/Makers.h"

namespace client {
namespace {

class FormationTest : public ClientTest {
 protected:
  FormationTest() {
    enterTown();
    dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Show);
    ticks(25);
  }
  static WireId at(int place) {
    const HeroRecord* hero = DataManager::getHeroByBattlePos(place);
    return hero ? hero->userHeroId : WireId();
  }
  WireId atServer(int place) {
    for (const HeroRecord& hero : server.player("@d1").heroes)
      if (hero.pos == place) return hero.userHeroId;
    return {};
  }
  // The store, the server, and what stands on the screen.
  void expectAllAgree() {
    const auto places = below<FormationPlaces>(view("HeroEmbattleView", ViewType::panel)->panel());
    ASSERT_TRUE(places);
    for (int place = 1; place <= 6; ++place) {
      EXPECT_EQ(at(place), atServer(place)) << place;
      EXPECT_EQ(at(place), places->heroAt(place)) << place;
    }
    for (const EquipmentRecord& piece : server.player("@d1").equipment) {
      const EquipmentRecord* held = DataManager::getEquipmentById(piece.userEquipID);
      EXPECT_EQ(held ? held->userHeroId : WireId(-1), piece.userHeroId);
    }
  }
  template <class Kind>
  static std::shared_ptr<Kind> below(const Node& node) {
    for (const auto& child : node.children()) {
      if (auto found = std::dynamic_pointer_cast<Kind>(child)) return found;
      if (auto found = below<Kind>(*child)) return found;
    }
    return nullptr;
  }
};

// Where the figures of the first and the fifth place stand.
constexpr Vec2 first{280, 300}, fifth{128, 198};

TEST_F(FormationTest, TwoHeroesChangePlacesByDragging) {
  const WireId one = at(1), other = at(5);
  drag(first, fifth - first);
  ticks(5);
  EXPECT_EQ(at(5), one);
  EXPECT_EQ(at(1), other);
  expectAllAgree();
}

TEST_F(FormationTest, WhoIsHeldByHisHeadLandsWhereTheFingerPoints) {
  const WireId one = at(1);
  constexpr Vec2 head{280, 370};
  drag(head, fifth - Vec2{0, 10} - head);
  ticks(5);
  EXPECT_EQ(at(5), one);
}

TEST_F(FormationTest, TheChosenHerosCardTellsMoreOfHim) {
  tap("card");
  ASSERT_TRUE(view("HeroInfoView"));
}

TEST_F(FormationTest, WhatTheServerRefusesIsUndone) {
  const WireId one = at(1);
  server.mood.code = 2001;
  drag(first, fifth - first);
  ticks(5);
  EXPECT_EQ(toast(), "布阵失败，请重试");
  EXPECT_EQ(at(1), one);
  expectAllAgree();
}

TEST_F(FormationTest, AHeroEntersAndLeaves) {
  dispatchEvent(Events::Hero_Controller_HeroProxy_EmbattleChange, {.hero = at(6)});
  ticks(20);
  EXPECT_FALSE(at(6));
  const HeroRecord* bench = nullptr;
  for (const HeroRecord* hero : DataManager::getUnFightHeros())
    if (!DataManager::checkHeroRelation(hero->row().heroId)) bench = hero;
  ASSERT_TRUE(bench);
  const WireId newcomer = bench->userHeroId;
  dispatchEvent(Events::Hero_Controller_HeroProxy_EmbattleChange, {newcomer, 6});
  ticks(20);
  EXPECT_EQ(at(6), newcomer);
  expectAllAgree();
}

TEST_F(FormationTest, WhoTakesAPlaceTakesOverWhatWasWornThere) {
  const WireId before = at(1);
  const auto worn = DataManager::getEquipmentDicById(before);
  ASSERT_FALSE(worn.empty());
  const HeroRecord* bench = nullptr;
  for (const HeroRecord* hero : DataManager::getUnFightHeros())
    if (!DataManager::checkHeroRelation(hero->row().heroId)) bench = hero;
  const WireId newcomer = bench->userHeroId;
  dispatchEvent(Events::Hero_Controller_HeroProxy_EmbattleChange, {newcomer, 1});
  ticks(20);
  EXPECT_TRUE(DataManager::getEquipmentDicById(before).empty());
  EXPECT_FALSE(DataManager::getEquipmentDicById(newcomer).empty());
  EXPECT_FALSE(DataManager::getHeroById(before)->isFighting());
  expectAllAgree();
}

TEST_F(FormationTest, APieceIsTakenOffFromTheList) {
  const WireId hero = at(1);
  const WireId weapon = DataManager::getEquipmentDicById(hero).at(EquipSlot::weapon)->userEquipID;
  dispatchEvent(Events::Hero_Controller_AlertEquipmentList, {hero, EquipSlot::weapon, weapon});
  ticks(20);
  dispatchEvent(Events::Equipment_Controller_EquipmentProxy_DressOn,
                {.slot = EquipSlot::weapon, .piece = weapon});
  EXPECT_FALSE(link.sent.back()["dt"].contains("uhid"));
  ticks(5);
  EXPECT_EQ(toast(), "卸下装备成功");
  ticks(15);
  EXPECT_FALSE(DataManager::getEquipmentDicById(hero).contains(EquipSlot::weapon));
  EXPECT_FALSE(server.player("@d1").heldPiece(weapon).userHeroId);
}

// The list stays open, and serves whoever is chosen beside it.
TEST_F(FormationTest, AnotherPlaceMayBeChosenWhileTheListIsOpen) {
  tap("HeroEmbattleCenterView/exchange_btn");
  ticks(20);
  tapAt(FormationPlaces::placeOf(5) + Vec2{400, 10});
  ticks(5);
  const WireId one = at(1), other = at(5);
  tap("leave_btn");
  ticks(20);
  EXPECT_EQ(at(1), one);
  EXPECT_FALSE(at(5));
  EXPECT_FALSE(DataManager::getHeroById(other)->isFighting());

  tapAt(FormationPlaces::placeOf(5));  // it is free now
  ticks(20);
  server.moveClock(1);  // tells the client all anew
  ticks(5);
  tap("leave_btn");
  EXPECT_EQ(toast(), "尚未选择下阵的武将");
  tap("back_btn");
  ticks(20);
  EXPECT_EQ(DataManager::getFightHerosCount(), 5);
  expectAllAgree();
}

TEST_F(FormationTest, AnOpenListServesTheHeroWhoWasDraggedBesideIt) {
  tap("HeroEmbattleCenterView/exchange_btn");
  ticks(20);
  const WireId dragged = at(1), other = at(5);
  drag(first + Vec2{400, 0}, fifth - first);
  ticks(5);
  tap("leave_btn");
  ticks(20);
  EXPECT_FALSE(DataManager::getHeroById(dragged)->isFighting());
  EXPECT_EQ(at(1), other);
  expectAllAgree();
}

TEST_F(FormationTest, BackFromTheListChoosesWhoeverWasChosenBefore) {
  tapAt(fifth);
  dispatchEvent(Events::Hero_Controller_HeroProxy_EmbattleChange, {.hero = at(6)});
  ticks(20);
  tapAt(FormationPlaces::placeOf(6));  // free now: the list opens for it
  ticks(20);
  EXPECT_EQ(DataManager::getSelectHeroPos(), 6);
  tap("back_btn");
  ticks(20);
  EXPECT_EQ(DataManager::getSelectHeroPos(), 5);
  tap("HeroEmbattleCenterView/exchange_btn");
}

// Lists from elsewhere may name a place twice.
TEST_F(FormationTest, TwoOnOnePlaceBothStandThere) {
  const FormationPlaces empty;
  FormationPlaces places;
  const auto* row = &DataManager::getHeroList().front().row();
  places.fill({{1, 1, row}, {1, 2, row}}, false);
  EXPECT_EQ(places.heroAt(1), WireId(2));
  places.fill({}, false);
  EXPECT_EQ(places.children().size(), empty.children().size());
}

TEST_F(FormationTest, WhoStandsOutsideThePlacesHidesNobodyElse) {
  FormationPlaces places;
  const auto* row = &DataManager::getHeroList().front().row();
  places.fill({{0, 1, row}, {2, 2, row}, {7, 3, row}}, false);
  EXPECT_EQ(places.heroAt(2), WireId(2));

  const WireId one = at(1);
  DataManager::setHeroPos(DataManager::getUnFightHeros().front()->userHeroId, 7);
  drag(first, fifth - first);
  EXPECT_EQ(at(5), one);
}

// Whoever is tapped turns grey for a moment first: time to think again.
TEST_F(FormationTest, BackTakesAChoiceBackAndASecondTapChangesNone) {
  const auto asked = [this] {
    return std::ranges::count_if(link.sent, [](const Json& one) {
      return engine::json::text(one, "act") == "Embattle.change";
    });
  };
  tap("HeroEmbattleCenterView/exchange_btn");
  ticks(20);
  tap("cell 3");
  tap("back_btn");
  ticks(30);
  EXPECT_EQ(asked(), 0);
  tap("HeroEmbattleCenterView/exchange_btn");
  ticks(20);
  const WireId before = at(1);
  const WireId neighbour = at(5);
  const Vec2 another = middleOf(*controlOf(*top(), "cell 4"));
  tap("cell 3");
  tapAt(another);
  tapAt(fifth + Vec2{400, 0});
  ticks(30);
  EXPECT_EQ(asked(), 1);
  EXPECT_NE(at(1), before);
  EXPECT_EQ(at(5), neighbour);
  expectAllAgree();
}

TEST_F(FormationTest, ANewcomerTellsWhomHeFightsBetterWith) {
  const auto give = [this](const char* name) {
    const auto& rows = StaticDataManager::tables().heroes.rows();
    const auto row = std::ranges::find(rows, name, &StaticHeroRecord::heroName);
    auto& player = server.player("@d1");
    return player.give(testserver::makers::hero(row->systemHeroId, 1)).userHeroId;
  };
  const WireId fuhao = give("妇好"), lianghongyu = give("梁红玉"), huamulan = give("花木兰");
  server.moveClock(1);  // tells the client all anew
  const auto place = [this](const WireId& hero, int where) {
    dispatchEvent(Events::Hero_Controller_HeroProxy_EmbattleChange, {hero, where});
    ticks(5);
    return toast();
  };
  const WireId banchao = at(1);
  place(banchao, 0);
  EXPECT_EQ(place(banchao, 1), "班超与张骞的双人技触发");
  place(lianghongyu, 2);
  place(huamulan, 3);
  EXPECT_EQ(place(fuhao, 1), "妇好与梁红玉、花木兰的三人技触发");
  place(huamulan, 0);
  server.mood.code = 2002;
  EXPECT_EQ(place(huamulan, 3), "上阵人数已满");
  server.mood.code = 0;
  EXPECT_EQ(place(huamulan, 3), "花木兰与梁红玉、妇好的三人技触发");
}

// The player's level says how many may fight, and when one more may.
TEST_F(FormationTest, AYoungPlayerLearnsWhenOneMoreMayFight) {
  UserInfoRecord young = DataManager::getUserInfo();
  young.level = 12;
  link.push("User.pushUser", {{"uinfo", writeRecord(young)}});
  ticks(2);
  for (int place = 4; place <= 6; ++place) DataManager::setHeroPos(at(place), 0);
  dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Show);
  ticks(5);
  save("formation_young");
  tapAt(FormationPlaces::placeOf(5));
  EXPECT_EQ(toast(), "15级上阵人数增加至4");
  DataManager::setHeroPos(at(3), 0);
  dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Show);
  tapAt(FormationPlaces::placeOf(5));  // there is room for one: the list opens
  ticks(20);
  save("formation_young_list");
  tap("back_btn");
  ticks(20);
  EXPECT_TRUE(view("HeroEmbattleView", ViewType::panel));
}

// Everything that the formation can do, by its own buttons. The server refuses each act first, and
// then does it; with `loses` its answer gets lost together with the connection.
class FormationRoadTest : public FormationTest, public testing::WithParamInterface<bool> {
 protected:
  void step(const char* act, const std::function<void()>& ask) {
    SCOPED_TRACE(act);
    const bool loses = GetParam();
    server.mood.code = 2001;
    server.mood.codeOf = act;
    ask();
    ticks(30);
    expectAllAgree();
    server.mood.code = 0;
    if (loses) server.mood.loses = act;
    ask();
    ticks(30);
    if (loses) {
      link.drop();
      ticks(3);
      tap("sure_btn");
      ticks(30);
      if (act != std::string("Embattle.amend")) tap("back_btn");  // the list is still open
      ticks(20);
    }
    expectAllAgree();
  }
  void choose(int place) {
    tapAt(FormationPlaces::placeOf(place) + Vec2{0, 10});
    ticks(20);
  }
  // The list's cell of a hero who is not in line in any of his qualities.
  static std::string newcomer() {
    HeroList heroes = DataManager::getUnFightHeros();
    HeroListSorter::StarColorLevelDesc(heroes);
    const auto free = std::ranges::find_if(heroes, [](const HeroRecord* hero) {
      return !DataManager::checkHeroRelation(hero->row().heroId);
    });
    return "cell " + std::to_string(free - heroes.begin() + 2);
  }
  static bool wearsAWeapon(int place) {
    return DataManager::getEquipmentDicById(at(place)).contains(EquipSlot::weapon);
  }
};

TEST_P(FormationRoadTest, LeadsThroughAllItsButtons) {
  choose(6);
  tap("HeroEmbattleCenterView/exchange_btn");
  ticks(20);
  step("Embattle.change", [this] { tap("leave_btn"); });
  EXPECT_FALSE(at(6));

  choose(6);  // it is free: the list opens by itself
  std::string cell = newcomer();
  step("Embattle.change", [&] { tap(cell); });
  const WireId joined = at(6);
  EXPECT_TRUE(joined);

  choose(6);
  tap("HeroEmbattleCenterView/exchange_btn");
  ticks(20);
  cell = newcomer();
  step("Embattle.change", [&] { tap(cell); });
  EXPECT_NE(at(6), joined);

  const WireId before = at(2);
  step("Embattle.amend", [this] {
    const Vec2 from = FormationPlaces::placeOf(2), to = FormationPlaces::placeOf(4);
    drag(from + Vec2{0, 10}, to - from);
  });
  EXPECT_EQ(at(4), before);

  choose(1);
  ASSERT_TRUE(wearsAWeapon(1));
  tap("HeroEmbattleCenterView/equip_btn");
  ticks(20);
  tap("exchange_btn");  // of the piece's own dialog
  ticks(20);
  step("Equipment.dress", [this] { tap("HeroEmbattleRightView/leave_btn"); });
  EXPECT_FALSE(wearsAWeapon(1));
  tap("HeroEmbattleCenterView/equip_btn");  // nothing is worn: the list opens at once
  ticks(20);
  step("Equipment.dress", [this] { tap("HeroEmbattleRightView/cell 2"); });
  EXPECT_TRUE(wearsAWeapon(1));
}
INSTANTIATE_TEST_SUITE_P(Answers, FormationRoadTest, testing::Bool(),
                         [](const auto& one) { return one.param ? "GetLost" : "Arrive"; });

}  // namespace
}  // namespace client
