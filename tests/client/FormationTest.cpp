#include "ClientTest.h"
#include "client/events/EquipmentEvents.h"
#include "client/events/HeroEvents.h"
#include "client/store/PlayerState.h"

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
  void expectBothAgree() {
    for (int place = 1; place <= 6; ++place) EXPECT_EQ(at(place), atServer(place)) << place;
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
  expectBothAgree();
}

TEST_F(FormationTest, WhatTheServerRefusesIsUndone) {
  const WireId one = at(1);
  server.mood.code = 2001;
  drag(first, fifth - first);
  ticks(5);
  EXPECT_EQ(toast(), "布阵失败，请重试");
  EXPECT_EQ(at(1), one);
  expectBothAgree();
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
  expectBothAgree();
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
  expectBothAgree();
}

TEST_F(FormationTest, APieceIsTakenOffFromTheList) {
  const WireId hero = at(1);
  const WireId weapon = DataManager::getEquipmentDicById(hero).at(EquipSlot::weapon)->userEquipID;
  dispatchEvent(Events::Hero_Controller_AlertEquipmentList, {hero, EquipSlot::weapon, weapon});
  ticks(20);
  dispatchEvent(Events::Equipment_Controller_EquipmentProxy_DressOn,
                {.slot = EquipSlot::weapon, .piece = weapon});
  ticks(20);
  EXPECT_FALSE(DataManager::getEquipmentDicById(hero).contains(EquipSlot::weapon));
  EXPECT_FALSE(server.player("@d1").heldPiece(weapon).userHeroId);
}

}  // namespace
}  // namespace client
