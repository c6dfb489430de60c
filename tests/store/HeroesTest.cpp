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

TEST_F(Heroes, AreListedInOrder) {
  struct Row {
    int id, row, level, pos, price;
  };
  const Row rows[] = {
      {1, 1024, 10, 0, 9}, {2, 1010, 10, 0, 1}, {3, 1020, 30, 0, 5}, {4, 1020, 1, 1, 7}};
  std::vector<HeroRecord> heroes;
  for (const Row& row : rows) {
    HeroRecord hero;
    hero.userHeroId = WireId(row.id);
    hero.systemHeroId = HeroRowId(row.row);
    hero.level = row.level;
    hero.pos = row.pos;
    hero.sellPrice = row.price;
    heroes.push_back(hero);
  }
  const auto order = [&](void (*sort)(HeroList&)) {
    HeroList list;
    for (const HeroRecord& hero : heroes) list.push_back(&hero);
    sort(list);
    std::string ids;
    for (const HeroRecord* hero : list) ids += hero->userHeroId.text();
    return ids;
  };
  // 1010 has five stars, 1020 and 1024 one; 1024 is of a higher quality.
  EXPECT_EQ(order(HeroListSorter::StarColorLevelDesc), "4213");
  EXPECT_EQ(order(HeroListSorter::PositionLevelStarColorDesc), "4321");
  EXPECT_EQ(order(HeroListSorter::LevelStarColorDesc), "3124") << "quality before stars";
  EXPECT_EQ(order(HeroListSorter::StarColorLevelIdAsc), "4312");
  EXPECT_EQ(order(HeroListSorter::PriceAsc), "2341");
}

TEST_F(Heroes, PiecesOfTheFormationComeFirst) {
  saveHeroList(Json::array({hero(1, 1020, 2), hero(2, 1030, 1), hero(3, 1040, 0)}));
  const auto piece = [](int id, int wearer) {
    insertEquipment(readRecord<EquipmentRecord>(
        {{"ueid", id}, {"uhid", wearer}, {"seid", 20010}, {"etype", 1}}));
  };
  piece(10, 0), piece(11, 3), piece(12, 2), piece(13, 1);
  const auto order = [](const WireId& hero) {
    EquipmentList list;
    for (const auto& held : getEquipmentList()) list.push_back(&held);
    EquipmentListSorter::compareFightPosDesc(list, hero);
    std::string ids;
    for (const auto* one : list) ids += one->userEquipID.text() + " ";
    return ids;
  };
  EXPECT_EQ(order(WireId(1)), "13 12 11 10 ");
  EXPECT_EQ(order(WireId()), "12 13 11 10 ");
  EXPECT_EQ(order(WireId(3)), "11 12 13 10 ");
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
