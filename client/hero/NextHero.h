#pragma once

#include "client/components/Growing.h"
#include "client/store/HeroListSorter.h"

namespace client {

// Whom the arrows of a growth screen lead to: through all heroes, those who fight first. None when
// the player has nobody.
inline WireId nextHero(const WireId& shown, Turn turn) {
  HeroList heroes;
  for (const HeroRecord& hero : DataManager::getHeroList()) heroes.push_back(&hero);
  HeroListSorter::StarColorLevelDesc(heroes);
  std::vector<WireId> ids;
  for (const HeroRecord* hero : heroes) ids.push_back(hero->userHeroId);
  return neighbour(ids, shown, turn);
}

}  // namespace client
