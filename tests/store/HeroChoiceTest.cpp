/*
 * Checks which heroes each screen may offer, and in which order. Six heroes differ in level,
 * place, price, lock and character, so that a rule that is dropped shows up as an extra digit. The
 * lists point at records in the store, while tests that need other values work on copies.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

// 1010 has five stars, 1020 one and 1040 three; the last digit is the quality.
class HeroChoice : public StoreTest {
 protected:
  HeroChoice() {
    // Fields left at their defaults mean at home and not locked. Hero 1 alone fights, and hero 5
    // alone is locked.
    const auto one = [](int id, int row, int level, int pos, int price, int locked = 0) {
      return Json{{"uhid", id}, {"shid", row},  {"lv", level},
                  {"pos", pos}, {"sco", price}, {"ls", locked}};
    };
    saveHeroList(
        Json::array({one(1, 1010, 100, 1, 5), one(2, 1012, 30, 0, 4), one(3, 1010, 2, 0, 3),
                     one(4, 1016, 1, 0, 2), one(5, 1010, 1, 0, 1, 1), one(6, 1020, 19, 0, 9)}));
  }
  static std::string ids(const HeroList& heroes) {
    std::string found;
    for (const HeroRecord* hero : heroes) found += hero->userHeroId.text();
    return found;
  }
  const HeroRecord& held(int id) { return *getHeroById(WireId(id)); }
};

TEST_F(HeroChoice, EachScreenOffersItsOwn) {
  // Lists for selling start with the cheapest. The one by star leaves out the locked 5, giving
  // 432. Level 19 is too low for the first list, and level 1 keeps hero 4 out of the heirs. As
  // ritual material 4 drops out too: row 1016 has quality 6, against 2 and 0 for heroes 2 and 3.
  const std::pair<HeroList, const char*> cases[] = {
      {getHeroListOverTwenty(), "12"},
      {getHerosByStar(anyStar), "123456"},
      {getHerosByStar(1), "6"},
      {getNotFightHerosByStar(5), "2345"},
      {getSellHeroList(), "54326"},
      {getSellHeroListByStar(5), "432"},
      {getExchangeHeroFragmentsList(), "234"},
      {getExtendsHeros(), "23"},
      {getExtendsHeros(WireId(2)), "3"},
      {getInheritHeros(WireId(2)), "13456"},
      {getEngulfHeros(WireId(2), 5), "43"},
      {getGhostSameHeros(held(1)), "234"},
      {getCanRitualMaterialSameHero(held(1)), "23"},
      {getSortGhostSameHero(held(1)), "32"},
      {getHerosByNation(0), "123456"},
  };
  int row = 0;
  for (const auto& [heroes, expected] : cases) EXPECT_EQ(ids(heroes), expected) << "row " << row++;
  EXPECT_EQ(getLowestSameHero(held(1))->userHeroId, WireId(3));
  EXPECT_FALSE(getLowestSameHero(held(6)));
}

TEST_F(HeroChoice, ARitualEndsWithTheStage) {
  HeroRecord hero = held(1);
  // The rows sit on both sides of each limit: stage 4 for three stars, 8 for four and 13 for five.
  // With six stars even stage 99 passes.
  for (const auto& [star, stage, can] : {std::tuple(2, 1, false),
                                         {3, 4, true},
                                         {3, 5, false},
                                         {4, 8, true},
                                         {4, 9, false},
                                         {5, 13, true},
                                         {5, 14, false},
                                         {6, 99, true}}) {
    hero.star = star;
    hero.stage = stage;
    EXPECT_EQ(isCanRitual(hero), can) << star << " stars, stage " << stage;
  }
  EXPECT_FALSE(isCanRitual(held(6))) << "there is no other";
}

TEST_F(HeroChoice, OnlyStrangersToTheRosterCannotRaiseStars) {
  std::vector<HeroRecord> drawn(3);
  // Row 1020 is held as hero 6, but 1500 is not held, so its four stars do not help. The 1020 with
  // three stars fails where the one with four passes.
  drawn[0].systemHeroId = drawn[1].systemHeroId = HeroRowId(1020);
  drawn[2].systemHeroId = HeroRowId(1500);
  drawn[0].star = drawn[2].star = 4;
  drawn[1].star = 3;
  EXPECT_EQ(checkCanUpStar(drawn), (std::vector<bool>{true, false, false}));
}

}  // namespace
}  // namespace client
