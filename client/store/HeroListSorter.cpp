#include "client/store/HeroListSorter.h"

#include "client/store/Lists.h"

namespace client {
namespace {

bool isOneOf(const WireId& id, std::initializer_list<const char*> group) {
  return std::ranges::find(group, id.text()) != group.end();
}

// What the orders ask about a hero

constexpr auto level = &HeroRecord::level;
int star(const HeroRecord& hero) { return hero.heroStar(); }
int color(const HeroRecord& hero) { return hero.row().color; }
int id(const HeroRecord& hero) { return hero.systemHeroId.value; }
bool online(const HeroRecord& hero) { return hero.isFighting(); }
bool rich(const HeroRecord& hero) { return isTheRich(hero.userHeroId); }
bool soldier(const HeroRecord& hero) { return isBattleFieldSoldier(hero.userHeroId); }

}  // namespace

bool isTheRich(const WireId& userHeroId) { return isOneOf(userHeroId, {"873", "892", "893"}); }
bool isBattleFieldSoldier(const WireId& userHeroId) {
  return isOneOf(userHeroId, {"681", "894", "895"});
}

namespace HeroListSorter {

void StarColorLevelDesc(HeroList& heroes) {
  orderBy(heroes, most(online), most(star), most(color), most(level));
}
void PositionLevelStarColorDesc(HeroList& heroes) {
  orderBy(heroes, most(online), most(level), most(star), most(color), id);
}
void LevelStarColorDesc(HeroList& heroes) {
  orderBy(heroes, most(level), most(color), most(star), id);
}
void LevelStarColorAsc(HeroList& heroes) { orderBy(heroes, level, star, color, id); }
void StarColorLevelIdAsc(HeroList& heroes) { orderBy(heroes, star, color, level); }
void ColorLevelStarIdAsc(HeroList& heroes) { orderBy(heroes, color, level, star, id); }
void ColorAsc(HeroList& heroes) { orderBy(heroes, color); }
void CanUpgradePositionLevelStarColorDesc(HeroList& heroes) {
  orderBy(heroes, most(&HeroRecord::canUpgrade), most(online), most(level), most(star), most(color),
          id);
}
void PositionLevelStarColorDescRichSoldier(HeroList& heroes) {
  orderBy(heroes, most(online), most(level), most(star), most(color), rich, soldier, id);
}
void LevelStarColorDescRichSoldier(HeroList& heroes) {
  orderBy(heroes, most(level), most(star), most(color), rich, soldier, id);
}
void RichLevelStarColorAscSoldier(HeroList& heroes) {
  orderBy(heroes, rich, most(level), most(star), most(color), soldier, id);
}
void SoldierLevelStarColorAscRich(HeroList& heroes) {
  orderBy(heroes, soldier, most(level), most(star), most(color), rich, id);
}
void PriceAsc(HeroList& heroes) { orderBy(heroes, &HeroRecord::sellPrice); }

}  // namespace HeroListSorter

HeroList shownHeroes(const std::vector<HeroRecord>& heroes) {
  HeroList list =
      select(heroes, [](const HeroRecord& hero) { return static_cast<bool>(hero.systemHeroId); });
  HeroListSorter::LevelStarColorDesc(list);
  return list;
}

}  // namespace client
