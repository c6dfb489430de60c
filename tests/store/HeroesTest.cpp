#include <chrono>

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
  EXPECT_EQ(hero.level_info(), "20/60");
  EXPECT_EQ(getUserTotalPower(), 2081);
}

TEST_F(Heroes, ShowHowFarTheyAreInTheirLevel) {
  HeroRecord hero;
  hero.level = 2;
  hero.exp = StaticDataManager::getExpByHeroLevel(2);
  EXPECT_EQ(hero.exp_percentage(), 0);
  hero.level = 60;
  EXPECT_EQ(hero.exp_percentage(), 100) << "the highest level has no end";
  EXPECT_TRUE(hero.exp_info().ends_with("/0"));
  hero.level = 99;
  EXPECT_EQ(hero.exp_percentage(), 0);
}

TEST_F(Heroes, StopAtTheirHighestStar) {
  HeroRecord hero = *getHeroById(second);
  const auto* limit = StaticDataManager::getHeroStageLimit(hero.row().heroId);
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
  insertEquipment(
      readRecord<EquipmentRecord>(json(R"({"ueid":5,"uhid":"11","seid":20010,"etype":1})")));
  EXPECT_EQ(getEquipmentOfHero(first, EquipSlot::weapon)->wearer()->userHeroId, first);
  RemoveHeroById(first);
  EXPECT_FALSE(getEquipmentById(WireId(5))->isWorn());
  EXPECT_FALSE(getHeroById(first));
}

TEST_F(Heroes, RelationsCountAnyCopyThatFights) {
  insertHero(readRecord<HeroRecord>(hero(13, 1030, 2)));  // the first copy stays at home
  const int partner[] = {1030};
  EXPECT_TRUE(getHeroHasYuanFenById(first, partner));
  EXPECT_FALSE(getHeroHasYuanFenById(second, partner)) << "who is at home has no relations";
  const int both[] = {1030, 1040};
  EXPECT_FALSE(getHeroHasYuanFenById(first, both));
  EXPECT_FALSE(getHeroHasYuanFenById(first, {}));
}

TEST_F(Heroes, OnlyStrangersToTheRosterCannotRaiseStars) {
  std::vector<HeroRecord> drawn(3);
  drawn[0].systemHeroId = drawn[1].systemHeroId = HeroRowId(1020);
  drawn[2].systemHeroId = HeroRowId(1500);
  drawn[0].star = drawn[2].star = 4;
  drawn[1].star = 3;
  EXPECT_EQ(checkCanUpStar(drawn), (std::vector<bool>{true, false, false}));
}

TEST_F(Heroes, DressingChangesHands) {
  insertEquipment(readRecord<EquipmentRecord>(json(R"({"ueid":5,"uhid":11,"seid":20010})")));
  insertEquipment(readRecord<EquipmentRecord>(json(R"({"ueid":6,"seid":20020})")));
  UpdateEquipmentInfoAfterDress(
      {{"ueid", 6}, {"uhid", 11}, {"uueid", 5}, {"hls", Json::array({hero(11, 1020, 1)})}});
  EXPECT_EQ(getEquipmentById(WireId(6))->userHeroId, first);
  EXPECT_FALSE(getEquipmentById(WireId(5))->isWorn());
  UpdateHeroInfoAndEquipment(json(R"([{"userEquipId":6},{"userEquipId":5,"userHeroId":12}])"));
  EXPECT_FALSE(getEquipmentById(WireId(6))->isWorn());
  EXPECT_EQ(getEquipmentById(WireId(5))->wearer()->userHeroId, second);
}

TEST_F(Heroes, EightHundredAreQuicklyStoredAndSorted) {
  using Clock = std::chrono::steady_clock;
  const auto ms = [](Clock::time_point since) {
    return std::chrono::duration<double, std::milli>(Clock::now() - since).count();
  };
  Json full = snapshot();
  for (int i = 0; i < 800; ++i) {
    full["hls"].push_back(hero(1000 + i, 1010 + i * 7 % 600, 0));
    full["eqs"].push_back({{"ueid", i}, {"seid", 20010 + i % 260}, {"etype", 1 + i % 3}});
  }
  for (int i = 0; i < 2000; ++i)
    full["tls"].push_back({{"tid", 20000 + i}, {"cnt", 1}, {"tlt", 1001}});
  HeroListSorter::StarColorLevelDesc(
      *std::make_unique<HeroList>(getUnFightHeros()));  // tables load
  const auto start = Clock::now();
  saveAllUserData(full);
  const double stored = ms(start);
  HeroList list = getUnFightHeros();
  const auto sorting = Clock::now();
  HeroListSorter::StarColorLevelDesc(list);
  const double sorted = ms(sorting);
  std::printf("store: %.1f ms for a full login, %.2f ms to sort 800 heroes\n", stored, sorted);
  EXPECT_LT(stored, 400);
  EXPECT_LT(sorted, 40);
}

}  // namespace
}  // namespace client
