/*
 * Pins down the order that each sorter gives to heroes and to equipment. The sorters rearrange
 * lists of pointers, so the records stay where they are, and the result is written as a string of
 * letters or ids. The rows are chosen so that two sorters with similar names give different
 * strings.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

class ListSorterTest : public StoreTest {};

TEST_F(ListSorterTest, Heroes) {
  struct Row {
    char letter;
    int id, row, level, star, pos, price;
  };
  // Rows 1020 to 1024 are one character in the qualities 0 to 4. R is rich, S a soldier.
  const Row rows[] = {{'R', 873, 1022, 10, 5, 0, 3}, {'S', 681, 1022, 10, 5, 0, 3},
                      {'N', 1, 1022, 10, 5, 0, 0},   {'A', 2, 1020, 30, 1, 0, 5},
                      {'B', 3, 1024, 10, 1, 0, 9},   {'C', 4, 1021, 10, 5, 0, 1},
                      {'D', 5, 1020, 1, 1, 2, 7}};
  std::vector<HeroRecord> heroes;
  for (const Row& row : rows) {
    HeroRecord& hero = heroes.emplace_back();
    hero.userHeroId = WireId(row.id);
    hero.systemHeroId = HeroRowId(row.row);
    hero.level = row.level;
    hero.star = row.star;
    hero.pos = row.pos;
    hero.sellPrice = row.price;
    hero.canUpgrade = row.letter == 'C';
  }
  using namespace HeroListSorter;
  // R, S and N tie on place, level, star and colour, and without a rule for the rich or soldiers
  // they keep their input order. LevelStarColorDesc weighs colour before star: B, star 1 and
  // colour 4, precedes R, star 5 and colour 2. RichLevelStarColorAscSoldier sends R to the end,
  // but the others run downwards from A at level 30 to D at level 1.
  const std::pair<void (*)(HeroList&), const char*> cases[] = {
      {StarColorLevelDesc, "DRSNCBA"},
      {PositionLevelStarColorDesc, "DARSNCB"},
      {LevelStarColorDesc, "ABRSNCD"},
      {LevelStarColorAsc, "DBCRSNA"},
      {StarColorLevelIdAsc, "DABCRSN"},
      {ColorLevelStarIdAsc, "DACRSNB"},
      {ColorAsc, "ADCRSNB"},
      {CanUpgradePositionLevelStarColorDesc, "CDARSNB"},
      {PositionLevelStarColorDescRichSoldier, "DANSRCB"},
      {LevelStarColorDescRichSoldier, "ANSRCBD"},
      {RichLevelStarColorAscSoldier, "ANSCBDR"},
      {SoldierLevelStarColorAscRich, "ANRCBDS"},
      {PriceAsc, "NCRSADB"}};
  for (const auto& [sort, expected] : cases) {
    HeroList list;
    for (const HeroRecord& hero : heroes) list.push_back(&hero);
    sort(list);
    std::string letters;
    // The pointers lead into heroes, which runs parallel to rows, so the distance from its start
    // is the row's index.
    for (const HeroRecord* hero : list) letters += rows[hero - heroes.data()].letter;
    EXPECT_EQ(letters, expected);
  }
}

class PiecesSorterTest : public StoreTest {
 protected:
  static std::string ids(const EquipmentList& pieces) {
    std::string ids;
    for (const EquipmentRecord* piece : pieces) ids += piece->userEquipID.text();
    return ids;
  }
  // The list owns nothing and points at the held records, so it is built after they have been
  // saved.
  static EquipmentList all() {
    EquipmentList list;
    for (const EquipmentRecord& held : DataManager::getEquipmentList()) list.push_back(&held);
    return list;
  }
};

TEST_F(PiecesSorterTest, ThoseOfTheFormationComeFirst) {
  DataManager::saveHeroList(Json::array({hero(1, 1020, 2), hero(2, 1030, 1), hero(3, 1040, 0)}));
  DataManager::saveEquipmentList(json(R"([{"ueid":6,"seid":20010},{"ueid":7,"uhid":3,"seid":20010},
      {"ueid":8,"uhid":1,"seid":20010},{"ueid":9,"uhid":2,"seid":20010}])"));
  // The given hero's piece comes first, then those of placed heroes from place 1 upwards, then
  // those of heroes without a place, and loose ones last. For hero 1 that is 8, then 9 at place 1,
  // 7 and 6.
  const std::pair<WireId, const char*> cases[] = {
      {WireId(1), "8976"}, {WireId(), "9876"}, {WireId(3), "7986"}};
  for (const auto& [hero, expected] : cases) {
    EquipmentList list = all();
    EquipmentListSorter::compareFightPosDesc(list, hero);
    EXPECT_EQ(ids(list), expected) << hero.text();
  }
}

TEST_F(PiecesSorterTest, TheOthers) {
  // Rows 20010 to 20013 are one piece in rising qualities; 1 is worn.
  DataManager::saveEquipmentList(
      json(R"([{"ueid":1,"uhid":3,"seid":20010,"etype":1,"elv":2,"pric":9},
      {"ueid":2,"seid":20013,"etype":3,"elv":5,"pric":4},
      {"ueid":3,"seid":20013,"etype":1,"elv":1,"pric":4},
      {"ueid":4,"seid":20011,"etype":2,"elv":5,"pric":1}])"));
  using namespace EquipmentListSorter;
  // Types rise even where the colour falls: 3 with type 1 precedes 2 with type 3. For recycling
  // the order turns round: the worn piece goes last and the lower colour first, hence 4 before 3.
  const std::pair<void (*)(EquipmentList&), const char*> cases[] = {
      {IsDressedColorTypeLevelDesc, "1324"},
      {IsDressedLevelColorStarDesc, "1243"},
      {LevelStarColorDesc, "2413"},
      {LevelStarColorAsc, "3142"},
      {RecycleColorTypeLevelDesc, "4321"}};
  for (const auto& [sort, expected] : cases) {
    EquipmentList list = all();
    sort(list);
    EXPECT_EQ(ids(list), expected);
  }
}

}  // namespace
}  // namespace client
