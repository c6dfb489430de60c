#include "client/store/HeroChoice.h"

#include <algorithm>
#include <array>
#include <set>

#include "client/store/HeroListSorter.h"
#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client::DataManager {
namespace {

template <class Test>
HeroList choose(const Test& test) {
  return select(getHeroList(), test);
}
// Those who may leave: neither fighting nor locked.
template <class Test>
HeroList chooseSpare(const Test& test) {
  return choose(
      [&](const HeroRecord& hero) { return !hero.isFighting() && !hero.locked && test(hero); });
}

bool isOther(const HeroRecord& hero, const WireId& one) { return hero.userHeroId != one; }
bool hasStar(const HeroRecord& hero, int star) {
  return star == anyStar || hero.heroStar() == star;
}

}  // namespace

HeroList getHeroListOverTwenty() {
  return choose([](const HeroRecord& hero) { return hero.level >= 20; });
}
bool checkHeroOverTwenty() { return !getHeroListOverTwenty().empty(); }
HeroList getHerosByNation(int nation) {
  return choose([&](const HeroRecord& hero) { return hero.row().nation == nation; });
}
HeroList getHerosByStar(int star) {
  return choose([&](const HeroRecord& hero) { return hasStar(hero, star); });
}
HeroList getNotFightHerosByStar(int star) {
  return choose([&](const HeroRecord& hero) { return !hero.isFighting() && hasStar(hero, star); });
}

HeroList getSellHeroList() {
  HeroList list = getUnFightHeros();
  HeroListSorter::PriceAsc(list);
  return list;
}
HeroList getSellHeroListByStar(int star) {
  HeroList list = chooseSpare([&](const HeroRecord& hero) { return hero.heroStar() == star; });
  HeroListSorter::PriceAsc(list);
  return list;
}
HeroList getExchangeHeroFragmentsList() {
  return chooseSpare(
      [](const HeroRecord& hero) { return hero.heroStar() >= 4 && hero.row().color < 7; });
}

HeroList getExtendsHeros(const WireId& except) {
  return chooseSpare([&](const HeroRecord& hero) {
    return isOther(hero, except) && hero.level > 1 && hero.heroStar() > 2 && hero.row().color < 7;
  });
}
HeroList getInheritHeros(const WireId& except) {
  return choose([&](const HeroRecord& hero) { return isOther(hero, except); });
}
HeroList getEngulfHeros(const WireId& eater, int star) {
  HeroList list = chooseSpare(
      [&](const HeroRecord& hero) { return isOther(hero, eater) && hero.heroStar() == star; });
  HeroListSorter::LevelStarColorAsc(list);
  return list;
}
HeroList getGhostHeros() {
  return choose([](const HeroRecord& hero) {
    return hero.row().color == 5 && hero.heroStar() >= 5 && hero.level >= 100;
  });
}

HeroList getGhostSameHeros(const HeroRecord& of) {
  return chooseSpare([&](const HeroRecord& hero) {
    return isOther(hero, of.userHeroId) && hero.row().heroId == of.row().heroId;
  });
}
HeroList getCanRitualMaterialSameHero(const HeroRecord& of) {
  HeroList same = getGhostSameHeros(of);
  std::erase_if(same, [](const HeroRecord* hero) { return hero->row().color >= 6; });
  return same;
}
HeroList getSortGhostSameHero(const HeroRecord& of) {
  HeroList same = getCanRitualMaterialSameHero(of);
  sortBy(same, [](const HeroRecord& hero) {
    return std::array{hero.row().color, hero.level, hero.stage};
  });
  return same;
}
const HeroRecord* getLowestSameHero(const HeroRecord& of) {
  const HeroList same = getSortGhostSameHero(of);
  return same.empty() ? nullptr : same.front();
}
bool isCanRitual(const HeroRecord& hero) {
  // The stage that ends it, for three, four and five stars.
  constexpr std::array ends{5, 9, 14};
  const int star = hero.heroStar();
  if (star < 3 || (star <= 5 && hero.stage >= ends[static_cast<std::size_t>(star - 3)]))
    return false;
  return !getCanRitualMaterialSameHero(hero).empty();
}
HeroList getRitualHeros() { return choose(isCanRitual); }

std::vector<bool> checkCanUpStar(const std::vector<HeroRecord>& drawn) {
  std::set<HeroRowId> known;
  for (const HeroRecord& hero : getHeroList()) known.insert(hero.systemHeroId);
  std::vector<bool> can;
  for (const HeroRecord& hero : drawn)
    can.push_back(hero.heroStar() >= 4 && known.contains(hero.systemHeroId));
  return can;
}

}  // namespace client::DataManager
