/*
 * Checks the heroes in the store: their values, how they are replaced or removed, relations, the
 * formation and speed. The snapshot supplies 11, who fights in place 1, and 12, who stays at home,
 * and most answers turn on that difference. Tests add further heroes through the store's own
 * calls, which also have to keep equipment and order in step.
 */
#include <algorithm>
#include <ctime>

#include "engine/base/Log.h"
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

const WireId first(11), second(12);

class Heroes : public StoreTest {
 protected:
  Heroes() { saveAllUserData(snapshot()); }
};

TEST_F(Heroes, AreWorthWhatTheyCanDo) {
  const HeroRecord& hero = *getHeroById(first);
  EXPECT_EQ(hero.sword(), 2081) << "halves are dropped";
  EXPECT_EQ(hero.row().heroName, "阿余");
  EXPECT_EQ(hero.levelText(), "20/60");
  // The total equals the first hero's power, so 12, who is at home, adds nothing.
  EXPECT_EQ(getUserTotalPower(), 2081);
}

TEST_F(Heroes, ShowHowFarTheyAreInTheirLevel) {
  HeroRecord hero;
  hero.level = 2;
  // The table gives the experience at which level 2 begins, so no part of it is done yet.
  hero.exp = StaticDataManager::getExpByHeroLevel(2);
  EXPECT_EQ(hero.expPercentage(), 0);
  hero.level = 60;
  EXPECT_EQ(hero.expPercentage(), 100) << "the highest level has no end";
  EXPECT_TRUE(hero.expText().ends_with("/0"));
  // Level 99 lies past the highest, 60, and gives 0 instead of 100.
  hero.level = 99;
  EXPECT_EQ(hero.expPercentage(), 0);
}

TEST_F(Heroes, StopAtTheirHighestStar) {
  HeroRecord hero = *getHeroById(second);
  const auto* limit = StaticDataManager::getHeroStageLimit(hero.row().heroId);
  // The stages come from this hero's own limits, so the test does not depend on their numbers.
  hero.stage = limit->minStage + 2;
  EXPECT_EQ(hero.stageEvent(), HeroRecord::StageEvent::breakThrough);
  EXPECT_EQ(hero.maxStageExp(), 1) << "copies";
  hero.stage = limit->maxStage;
  EXPECT_EQ(hero.stageEvent(), HeroRecord::StageEvent::end);
}

TEST_F(Heroes, AnIdIsTheSameAsNumberAndText) {
  EXPECT_TRUE(getHeroById(WireId(Json("11"))));
  insertHero(readRecord<HeroRecord>(hero(11, 1021, 1)));
  EXPECT_EQ(getHeroList().size(), 2u) << "a hero that is held is replaced";
  EXPECT_EQ(getHeroById(first)->row().color, 1);
}

TEST_F(Heroes, WhoLeavesGivesTheEquipmentBack) {
  // One piece for each hero, so that taking off everything would be noticed.
  insertEquipmentsWithoutTranslate(Json::array({piece(5, 20010, 1, 11), piece(6, 20010, 1, 12)}));
  RemoveHeroById(first);
  EXPECT_FALSE(getEquipmentById(WireId(5))->isWorn());
  EXPECT_TRUE(getEquipmentById(WireId(6))->isWorn());
  EXPECT_FALSE(getHeroById(first));
}

TEST_F(Heroes, AChangedHeroKeepsHisPlace) {
  EXPECT_FALSE(UpdateHeroInfo(hero(11, 1021, 0)));
  EXPECT_EQ(getHeroList()[0].row().color, 1);
  EXPECT_FALSE(getHeroList()[0].isFighting());
  // Nobody has the id 99. The translated hero is handed to the caller instead of being stored,
  // which is why the bag still counts 2.
  const auto stranger = UpdateHeroInfo(hero(99, 1030, 1));
  ASSERT_TRUE(stranger) << "who is not held comes back";
  EXPECT_EQ(stranger->row().heroName, getHeroList()[1].row().heroName);
  EXPECT_EQ(getHeroBagNum(), 2);
}

TEST_F(Heroes, RelationsCountAnyCopyThatFights) {
  // Hero 12 is of row 1030 too and comes earlier in the list. A search that stopped at him would
  // find him at home and miss the copy in place 2.
  insertHero(readRecord<HeroRecord>(hero(13, 1030, 2)));  // the first copy stays at home
  const int partner[] = {1030};
  EXPECT_TRUE(getHeroHasRelationById(first, partner));
  EXPECT_FALSE(getHeroHasRelationById(second, partner)) << "who is at home has no relations";
  // Each partner named must fight, and 1040 does not.
  const int both[] = {1030, 1040};
  EXPECT_FALSE(getHeroHasRelationById(first, both));
  EXPECT_FALSE(getHeroHasRelationById(first, {}));
  // A 0 is an empty entry and is passed over, but a list with nothing else gives no relation.
  const int alone[] = {1030, 0}, nobody[] = {0, 0};
  EXPECT_TRUE(getHeroHasRelationById(first, alone));
  EXPECT_FALSE(getHeroHasRelationById(first, nobody));
  EXPECT_TRUE(getHeroHasRelationById(WireId(), partner)) << "somebody else's hero";
}

TEST_F(Heroes, TheFormationAnswersForItself) {
  Json strong = hero(13, 1040, 5), weak = hero(14, 1050, 3);
  // The attacks of 9000 and 1 make 13 the strongest and 14 the weakest, whatever else they have.
  strong["pha"] = 9000;
  weak["pha"] = 1;
  insertHerosWithoutTranslate(Json::array({strong, weak}));
  std::string places;
  // Hero 13 in place 5 was added before 14 in place 3, so 135 shows the order of places, not of
  // arrival.
  for (const HeroRecord* one : getFightHeros()) places += std::to_string(one->pos);
  EXPECT_EQ(places, "135");
  EXPECT_EQ(getFirstFightHeroId(), first);
  EXPECT_EQ(getHighestPowerHero()->userHeroId, WireId(13));
  EXPECT_EQ(getLowestPowerHero()->userHeroId, WireId(14));
  EXPECT_EQ(getHeroByBattlePos(5)->userHeroId, WireId(13));
  EXPECT_FALSE(getHeroByBattlePos(0)) << "at home is no place";
  EXPECT_TRUE(checkHeroIsFightById(first));
  EXPECT_FALSE(checkHeroIsFightById(second));
  EXPECT_EQ(getNotFullEquipHeroNum(), 3);
  EXPECT_EQ(getCanLevelUpHerosNum(), 3);
  EXPECT_FALSE(isFightHeroFullStar());
  EXPECT_FALSE(isFightHerosFull()) << "six may fight at level 30";
  int lines = 0;
  // At level 30 no higher level opens another place. That is a normal answer, so it must come back
  // empty without a line in the log. The former sink is put back for later tests.
  const auto before = engine::log::setSink([&](auto, auto) { ++lines; });
  EXPECT_FALSE(getNextLevelForOpenBattleNum());
  engine::log::setSink(before);
  EXPECT_EQ(lines, 0);
  EXPECT_EQ(getCanFightHeroNum(), 4);
  // Level 1 has fewer places than the three in use. The level found next allows 2.
  saveUserInfo({{"lv", 1}});
  EXPECT_TRUE(isFightHerosFull());
  EXPECT_EQ(getBattleNumByUserLevel(*getNextLevelForOpenBattleNum()), 2);
  EXPECT_TRUE(isWornByItsHero(CharacterId(1020), first));
  EXPECT_FALSE(isWornByItsHero(CharacterId(1030), first));
  EXPECT_FALSE(isWornByItsHero(CharacterId(1030), second)) << "at home";
}

// Processor time, so that a busy machine changes nothing; `./bench` has the exact figures.
template <class Work>
double processorMs(const Work& work) {
  const std::clock_t start = std::clock();
  work();
  return 1000.0 * static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
}

TEST_F(Heroes, EightHundredAreQuicklyStoredAndSorted) {
  Json full = snapshot();
  for (int i = 1; i <= 800; ++i) {
    // The product is taken before the remainder, and 7 shares no factor with 600, so the first 600
    // heroes get different rows and the rest repeat them.
    full["hls"].push_back(hero(1000 + i, 1010 + i * 7 % 600, 0));
    full["eqs"].push_back(piece(i, 20010 + i % 260, 1 + i % 3));
  }
  for (int i = 0; i < 2000; ++i)
    full["tls"].push_back({{"tid", 12001 + i % 68}, {"cnt", 1}, {"tlt", 1001}});
  // Reading the tables happens here, outside the measurement.
  saveAllUserData(full);  // the tables are read
  double stored = 1e9, sorted = 1e9;
  // The best of five runs counts, which drops runs that were slowed down by chance.
  for (int run = 0; run < 5; ++run) {
    stored = std::min(stored, processorMs([&] { saveAllUserData(full); }));
    // A new list for each run, as sorting one that is already sorted would measure something else.
    HeroList list = getUnFightHeros();
    sorted = std::min(sorted, processorMs([&] { HeroListSorter::StarColorLevelDesc(list); }));
  }
  EXPECT_LT(stored, 20);
  EXPECT_LT(sorted, 1);
}

}  // namespace
}  // namespace client
