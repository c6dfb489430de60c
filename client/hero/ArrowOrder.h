#pragma once

#include "client/components/Growing.h"
#include "client/store/HeroListSorter.h"

namespace client {

// All heroes, those who fight first, as the arrows of a growth screen lead through them. A screen
// takes it when it opens: what it changes would put them in another order.
inline std::vector<WireId> arrowOrder() {
  HeroList heroes;
  for (const HeroRecord& hero : DataManager::getHeroList()) heroes.push_back(&hero);
  HeroListSorter::StarColorLevelDesc(heroes);
  std::vector<WireId> ids;
  for (const HeroRecord* hero : heroes) ids.push_back(hero->userHeroId);
  return ids;
}

}  // namespace client
