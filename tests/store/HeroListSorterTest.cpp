/*
 * Runs the hero sorters over the same seven heroes and compares the resulting order as a string of
 * letters. The heroes share many values, so the later keys of each sorter come into play.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

class HeroListSorterTest : public StoreTest {};

TEST_F(HeroListSorterTest, Heroes) {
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
    // C is the only one that can upgrade, so it must lead the sorter that asks for that first.
    hero.canUpgrade = row.letter == 'C';
  }
  using namespace HeroListSorter;
  // D leads the first order in spite of its single star because it has a place in the formation. R
  // goes last when the rich do, S when the soldiers do. By price R and S tie at 3 and stand as
  // listed.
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
    // Pointers are taken only now that the vector is full, since growing it would have left them
    // dangling.
    for (const HeroRecord& hero : heroes) list.push_back(&hero);
    sort(list);
    std::string letters;
    // The distance from the start of the vector is the index of the row, as both were filled in
    // the same order.
    for (const HeroRecord* hero : list) letters += rows[hero - heroes.data()].letter;
    EXPECT_EQ(letters, expected);
  }
}

}  // namespace
}  // namespace client
