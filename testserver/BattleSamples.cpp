#include "testserver/BattleSamples.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "client/tables/StaticData.h"
#include "engine/base/Json.h"

namespace testserver {
namespace {

std::vector<Warrior> anyBand(engine::Random& random, int quality, int level) {
  std::vector<const client::StaticHeroRecord*> people;
  for (const auto& row : client::StaticDataManager::tables().heroes.rows())
    if (row.color == quality) people.push_back(&row);
  const int size = random.whole(1, 6);
  std::vector<Warrior> band;
  for (int place = 1; place <= 6; ++place) {
    // As many of the places that are left as there are people left to stand there.
    if (random.whole(place, 6) - place >= size - static_cast<int>(band.size())) continue;
    const auto chosen = people.begin() + random.whole(0, static_cast<int>(people.size()) - 1);
    Warrior warrior = warriorOf(**chosen, level, place);
    people.erase(chosen);
    if (random.whole(1, 4) == 1) warrior.left = random.real(.01, 1);
    if (random.whole(1, 4) == 1) warrior.rage = random.whole(0, 100);
    band.push_back(std::move(warrior));
  }
  return band;
}

// Somewhere in it, the deeper the likelier.
Json& anywhereIn(Json& value, engine::Random& random) {
  Json* found = &value;
  while (found->is_structured() && !found->empty() && (found == &value || random.whole(0, 4)))
    found = &*std::next(found->begin(), random.whole(0, static_cast<int>(found->size()) - 1));
  return *found;
}

}  // namespace

Outcome anyFight(BattleRules& rules, engine::Random& random) {
  const int quality = random.whole(0, 9), level = random.whole(1, 60);
  const auto attackers = anyBand(random, quality, level);
  return fight(rules, random, attackers, anyBand(random, quality, level));
}

std::string damaged(Json report, engine::Random& random) {
  static const std::array<Json, 12> nonsense{
      nullptr, -1, 0, 7, 1e300, true, "", "a7", "d0", "万", Json::array(), Json::object()};
  for (int faults = random.whole(1, 6); faults > 0; --faults) {
    Json& place = anywhereIn(report, random);
    const int kind = random.whole(0, 3);
    if (kind == 0 && place.is_array() && !place.empty()) {
      place.erase(static_cast<std::size_t>(random.whole(0, static_cast<int>(place.size()) - 1)));
    } else if (kind == 1 && place.is_array() && !place.empty()) {
      place.push_back(place.front());
    } else {
      place = nonsense.at(static_cast<std::size_t>(random.whole(0, 11)));
    }
  }
  std::string text = engine::json::write(report);
  if (random.whole(1, 5) == 1)
    text.resize(static_cast<std::size_t>(random.whole(0, static_cast<int>(text.size()))));
  return text;
}

}  // namespace testserver
