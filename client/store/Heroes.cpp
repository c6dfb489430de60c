#include "client/store/Heroes.h"

#include <algorithm>

#include "client/store/PlayerState.h"

namespace client::DataManager {

void saveHeroList(const Json& hls) {
  auto& heroes = current().heroes;
  heroes.clear();
  if (!hls.is_array()) return;
  heroes.reserve(hls.size());
  for (const Json& hero : hls) heroes.push_back(readRecord<HeroRecord>(hero));
}

const std::vector<HeroRecord>& getHeroList() {
  return current().heroes;
}

std::vector<const HeroRecord*> getFightHeros() {
  std::vector<const HeroRecord*> fighting;
  for (const HeroRecord& hero : current().heroes) {
    if (hero.pos > 0) fighting.push_back(&hero);
  }
  std::stable_sort(fighting.begin(), fighting.end(),
                   [](const auto* a, const auto* b) { return a->pos < b->pos; });
  return fighting;
}

std::int64_t getUserTotalPower() {
  std::int64_t total = 0;
  for (const HeroRecord* hero : getFightHeros()) total += hero->sword();
  return total;
}

int getHeroBagNum() {
  return static_cast<int>(current().heroes.size());
}
bool isReachHeroBagLimit() {
  return getUserInfo().heroBagLimit <= getHeroBagNum();
}

}  // namespace client::DataManager
