#pragma once

#include "client/store/Heroes.h"

// Which heroes a screen offers: for sale, as material, to be improved. Where nothing else is said
// they stand in the roster's order.
namespace client::DataManager {

constexpr int anyStar = -1;

HeroList getHeroListOverTwenty();  // by their level
bool checkHeroOverTwenty();
HeroList getHerosByNation(int nation);
HeroList getHerosByStar(int star);
HeroList getNotFightHerosByStar(int star);

HeroList getSellHeroList();  // the cheapest first
HeroList getSellHeroListByStar(int star);
HeroList getExchangeHeroFragmentsList();

// Whose levels another may take over, and who may take them.
HeroList getExtendsHeros(const WireId& except = {});
HeroList getInheritHeros(const WireId& except = {});
HeroList getEngulfHeros(const WireId& eater, int star);
HeroList getGhostHeros();

// Others of the same character who may be used up for it.
HeroList getGhostSameHeros(const HeroRecord& hero);
HeroList getCanRitualMaterialSameHero(const HeroRecord& hero);
HeroList getSortGhostSameHero(const HeroRecord& hero);  // the least of them first
const HeroRecord* getLowestSameHero(const HeroRecord& hero);
bool isCanRitual(const HeroRecord& hero);
HeroList getRitualHeros();

// Those of a draw who could raise the star of somebody held before it.
std::vector<bool> checkCanUpStar(const std::vector<HeroRecord>& drawn);

}  // namespace client::DataManager
