#include "client/store/PointsMode.h"

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client::DataManager {
namespace {

PointsModeState& mode() {
  return current().pointsMode;
}

template <class Section>
void replace(Section& section, const Json& sent) {
  if (!sent.is_null()) section = readRecord<Section>(sent);
}

}  // namespace

void saveThousand(const Json& dt) {
  replace(mode().info, engine::json::at(dt, "uinfo"));
  replace(mode().live, engine::json::at(dt, "rkl"));
  replace(mode().streaks, engine::json::at(dt, "wrkl"));
  replace(mode().own, engine::json::at(dt, "mrkl"));
}
const PointsModeState& getThousand() {
  return mode();
}
void saveThousandAwardList(const Json& list) {
  replace(mode().awards, list);
}
void deleteThousandAward(const WireId& id) {
  std::erase_if(mode().awards, [&](const auto& award) { return award.id == id; });
}
void saveThousandHeroList(const Json& list) {
  replace(mode().heroes, list);
}
HeroList getThousandPosHeroList() {
  return select(mode().heroes, [](const HeroRecord& hero) { return hero.isFighting(); });
}
HeroList getThousandUnPosHeroList() {
  return select(mode().heroes, [](const HeroRecord& hero) { return !hero.isFighting(); });
}
void changeThousandTeamPos(const WireId& userHeroId, int pos) {
  if (auto* hero = findBy(mode().heroes, userHeroId, &HeroRecord::userHeroId)) hero->pos = pos;
}

void saveArenaTips(const Json& dt) {
  mode().tournamentTip = readRecord<ArenaTip>(dt);
}
const std::optional<ArenaTip>& getArenaTips() {
  return mode().tournamentTip;
}
void checkedArenaTips() {
  mode().tournamentTip.reset();
}

}  // namespace client::DataManager
