#pragma once

#include <cstdint>
#include <vector>

#include "client/store/Record.h"
#include "client/tables/Ids.h"

namespace client {

// A hero that the player holds.
struct HeroRecord {
  WireId userHeroId;
  HeroRowId systemHeroId;
  int level = 1;
  std::int64_t exp = 0;
  int life = 0;
  int physicalAttack = 0;
  int physicalDefense = 0;
  int pos = 0;  // in the formation, 1 to 6; 0: not in it

  // What the hero is worth in a fight.
  std::int64_t sword() const {
    return (physicalAttack * 4LL + physicalDefense * 8LL + life * 3LL) / 2;
  }
};

template <class Visitor>
void fields(Visitor& field, HeroRecord& hero) {
  field("uhid", hero.userHeroId);
  field("shid", hero.systemHeroId);
  field("lv", hero.level, 1);
  field("exp", hero.exp);
  field("hp", hero.life);
  field("pha", hero.physicalAttack);
  field("phd", hero.physicalDefense);
  field("pos", hero.pos);
}

namespace DataManager {

void saveHeroList(const Json& hls);
const std::vector<HeroRecord>& getHeroList();
// Those who fight, by their places.
std::vector<const HeroRecord*> getFightHeros();
std::int64_t getUserTotalPower();
int getHeroBagNum();
bool isReachHeroBagLimit();

}  // namespace DataManager
}  // namespace client
