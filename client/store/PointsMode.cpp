#include "client/store/PointsMode.h"

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client::DataManager {

PointsModeState& sections::pointsMode() {
  return current().pointsMode;
}

void deleteThousandAward(const WireId& id) {
  std::erase_if(sections::pointsMode().awards, [&](const auto& award) { return award.id == id; });
}

void saveThousandHeroList(const Json& list) {
  if (!list.is_array()) return;
  auto& heroes = sections::pointsMode().heroes;
  heroes = readList<HeroRecord>(list);
  // Who is sent without a place has one, which only the server knows.
  constexpr int somewhere = -1;
  for (std::size_t i = 0; i < heroes.size(); ++i)
    if (!engine::json::has(list[i], "pos")) heroes[i].pos = somewhere;
}
HeroList getThousandPosHeroList() {
  return select(getValue<sections::pointsMode, &PointsModeState::heroes>(),
                [](const HeroRecord& hero) { return hero.pos != 0; });
}
HeroList getThousandUnPosHeroList() {
  return select(getValue<sections::pointsMode, &PointsModeState::heroes>(),
                [](const HeroRecord& hero) { return hero.pos == 0; });
}
void changeThousandTeamPos(const WireId& userHeroId, int pos) {
  for (HeroRecord& hero : sections::pointsMode().heroes)
    if (hero.userHeroId == userHeroId) hero.pos = pos;
}

}  // namespace client::DataManager
